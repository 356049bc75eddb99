/*
 * Leads through the feedback on one call in a card above the partner's photo. A good answer is
 * sent at once and followed by thanks, while a bad one first opens the survey and is sent with the
 * reason chosen there. The steps only report what was pressed; the requests and the navigation are
 * made here.
 */
import {useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Back, KeyboardRoom, STYLES} from '#/app/ui/kit/uiKit'
import {useFeedbackCall} from '../callRequests'
import {PhotoGround} from '../PhotoGround'
import {CallFeedbackModal, CallFeedbackSurveyModal, CallFeedbackWellModal} from './steps'

/**
 * The first step leads to either of the others, and neither leads back.
 */
type CallFeedbackStep = 'Experience' | 'Bad_Feedback' | 'Good_Feedback'

/** Asks how the call went. It closes without waiting for the service. */
export function CallFeedback({navigation, route}: ScreenProps<'CallFeedback'>) {
  const {callId, callTime, name, photo, youId} = route.params
  // Limits the card to 88 percent of the window: 704 of 800 points.
  const {height} = useWindowDimensions()
  const [step, setStep] = useState<CallFeedbackStep>('Experience')
  const feedback = useFeedbackCall()
  // With the hardware button off, the ways out are the close button and a submitted survey.
  useDisableHardwareBackPress()
  const call = {call_id: callId, call_time: callTime}

  function onGood() {
    // The request is addressed to `youId`; without it nothing is sent and the step stays.
    if (!youId) return
    feedback.mutate({toUserId: youId, data: {feeling: 'happy', ...call}})
    setStep('Good_Feedback')
  }

  // `experience` arrives ready to send, either as a reason's key or as the key with the member's
  // own words.
  function onSubmit(experience: string) {
    if (!youId) return
    feedback.mutate({toUserId: youId, data: {feeling: 'average', ...call, experience}})
    navigation.goBack()
  }

  return (
    <View style={styles.screen}>
      <PhotoGround photo={photo} blur={8} solid={STYLES.WHITE} />
      <KeyboardRoom style={styles.room}>
        <View style={[styles.card, {maxHeight: height * 0.88}]}>
          <View style={styles.close}>
            <Back iconName="close" size={20} color={STYLES.CLOSE_BT_COLOR_1} onPress={navigation.goBack} />
          </View>
          {step === 'Experience' && (
            <CallFeedbackModal username={name} onGood={onGood} onBad={() => setStep('Bad_Feedback')} />
          )}
          {step === 'Bad_Feedback' && <CallFeedbackSurveyModal onSubmit={onSubmit} />}
          {step === 'Good_Feedback' && <CallFeedbackWellModal />}
        </View>
      </KeyboardRoom>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  room: {justifyContent: 'center'},
  card: {flexShrink: 1, margin: 16, padding: 24, paddingBottom: 32, borderRadius: 32, backgroundColor: STYLES.WHITE},
  close: {alignSelf: 'flex-end', marginBottom: 8, zIndex: 1},
})
