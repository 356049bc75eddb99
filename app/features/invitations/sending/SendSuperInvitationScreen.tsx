/*
 * Lets a member write and send a super invitation, then returns to the previous screen. The text
 * lives here, while the progress and the last result come from the store's `sendSuperInvitation`
 * state. `send` checks the text and locks further presses, and the outcome handlers either leave
 * the screen or unlock it. If a conversation with the same person opens first, `OpenContact`
 * replaces the question and the text field disappears.
 */
import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useAppSelector, useAppStore, useDictionary, useRequestOutcome} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {Avatar, DefaultHeader, Icon, KeyboardRoom, ScrollView, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import {Utilisateur} from '#/core/model/member'
import {sendSuperInvitation} from '#/core/store/actions/invitations'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displayError} from '#/core/store/actions/notices'
import {sameId} from '#/core/store/collections'
import {MessageRow} from './MessageRow'
import {OpenContact, useOpenThread} from './OpenContact'
import {sourceOf} from './sendingRules'

/** The screen for writing the message that a super invitation needs. */
export function SendSuperInvitation({navigation, route}: ScreenProps<'SendSuperInvitation'>) {
  const {profile, sendSource} = route.params
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {dispatch} = store
  const {bottom} = useSafeAreaInsets()
  const [text, setText] = useState('')
  // Without a second argument the hook assumes that he is writing from the start, so a
  // conversation that exists when the screen opens stays known and is ignored. Only a different id
  // that turns up later is returned.
  const openThread = useOpenThread(profile)
  const {isFetching: isSending, data: sent} = useAppSelector(state => state.sendSuperInvitation)
  // Words that have been sent don't wait in the conversation.
  const threadId = isSending || sameId(sent?.uuid, profile.uuid) ? undefined : openThread
  // Each super invitation costs money, so only a failure allows another press.
  const isSent = useRef(false)
  // Success leaves `isSent` set, so a press while the screen is closing can't send a second one.
  const request = useRequestOutcome('sendSuperInvitation', {
    onSuccess: () => navigation.goBack(),
    onFailure: () => {
      isSent.current = false
      // Perhaps none is left.
      const {uuid} = store.getState().sharedInfo
      // Loads his own profile again, so that what the app shows matches the service after a
      // refusal. Without a `uuid` there is nothing to load.
      if (uuid) dispatch(getMyProfile(Number(uuid)))
    },
  })

  function send() {
    const message = text.trim()
    // The button isn't disabled for an empty field, so this is where "   " ends up: it trims to an
    // empty string, shows the error, sends nothing and leaves the lock open.
    if (!message) return dispatch(displayError('content_is_required'))
    if (isSent.current || !profile.uuid) return
    // Set before the request starts. A ref changes at once, whereas `isSending` reaches the button
    // only with the next render, so of two quick presses the second already stops at the check
    // above.
    isSent.current = true
    request(sendSuperInvitation({message, profile: new Utilisateur(profile), source: sourceOf(sendSource)}))
  }

  // "handled" lets the button in `OpenContact` react to the first tap while the keyboard is open;
  // by default that tap would only close the keyboard. The bottom padding is the safe area's
  // inset, or `SPACE_16` where the inset is 0: an inset of 34 gives 34, not the sum of both.
  return (
    <KeyboardRoom style={styles.screen}>
      <DefaultHeader right={null} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.heading}>
        <Avatar thumbnail={profile.thumbnail} entity={profile.entity} isHijab={profile.isHijab} borderRadius={24} />
        {threadId ? (
          <OpenContact recipient={profile} {...{threadId, text}} onLeave={navigation.goBack} />
        ) : (
          <TitleText textAlign="center">{getDico('invitation_question')}</TitleText>
        )}
      </ScrollView>
      {!threadId && (
        <View style={[styles.composer, {paddingBottom: bottom || SPACING.SPACE_16}]}>
          <MessageRow
            value={text}
            onChange={setText}
            placeholder={getDico('write_your_message_here')}
            hint={getDico('write_your_message_here')}
            ground={STYLES.YELLOW_6}
            autoFocus
            send={{
              icon: (
                <Icon
                  name="IconStarSuperInvitation"
                  width={28}
                  height={28}
                  color={STYLES.WHITE}
                  secondaryColor={STYLES.WHITE}
                />
              ),
              color: STYLES.YELLOW_3,
              isSending,
              onPress: send,
            }}
          />
        </View>
      )}
    </KeyboardRoom>
  )
}

/**
 * The `padding` of `composer` holds for three sides only, because the inline `paddingBottom` is
 * more specific.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: STYLES.GRAY_COLOR_7},
  heading: {alignItems: 'center', gap: SPACING.SPACE_16, padding: SPACING.SPACE_32},
  composer: {
    minHeight: 64,
    padding: SPACING.SPACE_16,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 -4px 12px rgba(59, 105, 119, 0.06)',
  },
})
