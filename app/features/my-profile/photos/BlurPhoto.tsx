/*
 * Draws the photo editor from the state that usePhotoEditor returns; the screen itself keeps just
 * the open flag of the rules dialog. The editor's step picks the body, the header, the page colour
 * and the way back, so these change together. Taps return to the editor as calls such as leave,
 * retry or keepPreviewed, and the editor receives close to end the screen. The dialogs are mounted
 * beside the body at every step.
 */
import {StackActions} from '@react-navigation/native'
import {useEffect, useEffectEvent, useState} from 'react'
import {StatusBar, StyleSheet, View} from 'react-native'
import {useDictionary} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {Back, CloseButton, DefaultHeader, FailedState, Icon, Link, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {backButton} from '#/platform/backButton'
import {ChoosePhoto, ChoosePhotoPlaceholder} from './ChoosePhoto'
import {ConditionBlur} from './ConditionBlur'
import {AlertDeletePhoto, CongratulateModal, PhotoRulesModal} from './editorModals'
import {FullscreenPhoto} from './FullscreenPhoto'
import {type PhotoEditor, usePhotoEditor} from './usePhotoEditor'

/** The editor of the member's photos: the grid, the preview of a picked photo, and the conditions of blurring. */
export function BlurPhoto({navigation, route}: ScreenProps<'BlurPhoto'>) {
  const isRequired = Boolean(route.params?.checkUploadPhoto)
  // Closes this screen only: a banner may have opened another one on top before the upload ends.
  const close = () => navigation.dispatch({...StackActions.pop(), source: route.key, target: navigation.getState().key})
  const editor = usePhotoEditor(close)
  const {step} = editor
  const isOnGrid = step.name === 'grid'
  // The forced look belongs to the grid alone: even when a photo is required, the preview and the
  // conditions keep their usual headers.
  const isForced = isRequired && isOnGrid
  const [areRulesOpen, setRulesOpen] = useState(false)

  useEffect(() => {
    NavigationService.setRouteKeyActiveScreen(route.key)
    return () => NavigationService.setRouteKeyActiveScreen('')
  }, [route.key])

  // Reads the latest toGrid at the moment of the press, so the effect below needn't list it and
  // register the handler again on each render.
  const toGrid = useEffectEvent(editor.toGrid)
  // Off the grid, the swipe that would close the whole screen is disabled and the back button
  // leads to the grid instead. The handler returns true only while this screen is focused, so
  // under another screen it leaves the step alone. What add returns serves as the cleanup.
  useEffect(() => {
    navigation.setOptions({gestureEnabled: isOnGrid})
    if (isOnGrid) return
    return backButton.add(() => {
      if (navigation.isFocused()) toGrid()
      return navigation.isFocused()
    })
  }, [isOnGrid, navigation])

  // Failure and loading are tested before the step, so no step is drawn until the editor is ready.
  function body() {
    if (editor.hasFailed) return <FailedState onRetry={editor.retry} />
    if (!editor.isReady) return <ChoosePhotoPlaceholder />
    if (step.name === 'preview') return <FullscreenPhoto photoFromDevice={step.photo} />
    if (step.name === 'conditions') return <ConditionBlur editor={editor} />
    return <ChoosePhoto editor={editor} isStyleForcePhotoStep1={isForced} onDismiss={close} />
  }

  // With a required photo the praise dialog gets no callback, so dismissing it leaves this screen
  // open. The grey and dark styles never meet, because isForced implies the grid.
  return (
    <View style={[styles.page, isForced && styles.grey, step.name === 'preview' && styles.dark]}>
      {/* Each step has its own arrow: a double tap on one must not press the next. */}
      <Header key={step.name} editor={editor} isForced={isForced} onRules={() => setRulesOpen(true)} />
      {body()}
      <CongratulateModal isDue={editor.deservesPraise} onDismiss={isRequired ? undefined : close} />
      <PhotoRulesModal visible={areRulesOpen} onDismiss={() => setRulesOpen(false)} />
      <AlertDeletePhoto visible={editor.isAlertOpen} onDismiss={editor.closeAlert} />
    </View>
  )
}

function Header({editor, isForced, onRules}: {editor: PhotoEditor; isForced: boolean; onRules: () => void}) {
  const {getDico} = useDictionary()
  if (isForced) {
    const close = <CloseButton size={24} color={STYLES.PASTEL_GREEN_2} onPress={editor.leave} />
    return <DefaultHeader left={null} right={close} containerStyle={styles.flat} />
  }
  if (editor.step.name === 'preview') {
    const keep = (
      <Link
        text={getDico('to_safeguard')}
        color={STYLES.WHITE}
        size={16}
        font={STYLES.FONT_WORKSANS_SB}
        onPress={editor.keepPreviewed}
      />
    )
    const back = <Back color={STYLES.WHITE} onPress={editor.leave} />
    return (
      <>
        <StatusBar barStyle="light-content" />
        <DefaultHeader left={back} right={keep} containerStyle={styles.flat} />
      </>
    )
  }
  const help = (
    <Touchable accessibilityLabel={getDico('see_the_rules')} hitSlop={12} onPress={onRules}>
      <Icon name="IconCircleQuestionProfile" size={20} />
    </Touchable>
  )
  return <DefaultHeader title={getDico('my_profile')} onBackPress={editor.leave} right={help} />
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.GRAY_COLOR_5},
  grey: {backgroundColor: STYLES.GRAY_COLOR_1},
  dark: {backgroundColor: STYLES.PASTEL_GREEN_9},
  flat: {backgroundColor: STYLES.TRANSPARENT, shadowOpacity: 0, elevation: 0},
})
