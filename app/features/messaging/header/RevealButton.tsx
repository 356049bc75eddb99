/*
 * Renders the button that switches the visibility of the member's photos, together with its
 * confirmation. The current state selects one entry of `LOOKS`, which supplies the icons, texts,
 * analytics events and the state to request next. A press only logs an event and opens the dialog
 * through `overlays`; the request goes out when the member confirms, and a second event is logged
 * once it succeeds.
 */
import {useRef} from 'react'
import {StyleSheet} from 'react-native'
import {ANALYTIC_EVENTS, LogService, sentence} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch, useRequestOutcome} from '#/app/hooks/appHooks'
import {ConfirmModal, Icon, SmallText, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {setRevealPhoto} from '#/core/store/actions/messages'
import {displayError} from '#/core/store/actions/notices'
import type {Conversation} from '../chat/useConversation'
import type {Overlays} from '../chat/useOverlays'

/** Depends on whether the partner can see the member's photos now. */
const LOOKS = {
  off: {
    label: 'reveal-photo',
    icon: 'IconEyeOff',
    colours: [STYLES.PINK_COLOR_7, STYLES.PINK_COLOR_5],
    headIcon: 'IconEyeFill',
    headColours: [STYLES.PASTEL_GREEN_1, STYLES.PASTEL_GREEN_8],
    title: 'are_you_sure_reveal_photo_to_pseudo',
    text: 'you_can_blur_photo_in_this_chat_when_you_want',
    yes: 'yes_i_reveal_my_photo',
    no: 'no_i_dont_reveal',
    next: 'on',
    pressed: ANALYTIC_EVENTS.CLICK_REVEAL_PHOTO_MSG,
    done: ANALYTIC_EVENTS.PHOTO_REVEALED_MSG,
  },
  on: {
    label: 'unreveal-photo',
    icon: 'IconEye',
    colours: [STYLES.PASTEL_GREEN_23, STYLES.PASTEL_GREEN_8],
    headIcon: 'IconEyeOffFill',
    headColours: [STYLES.RED_COLOR_2, STYLES.RED_COLOR_3],
    title: 'are_you_sure_off_reveal_photo_to_pseudo',
    text: 'reveal_photo_is_better_in_conversation',
    yes: 'yes_i_blur_my_photo',
    no: 'no_i_reveal_my_photo',
    next: 'off',
    pressed: ANALYTIC_EVENTS.CLICK_UNREVEAL_PHOTO_MSG,
    done: ANALYTIC_EVENTS.PHOTO_UNREVEALED_MSG,
  },
} as const

/** For a member whose photos are blurred: reveals them to this partner, or hides them again. */
export function RevealButton({conversation, overlays}: {conversation: Conversation; overlays: Overlays}) {
  const {partner, you, messages, canSend} = conversation
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // Holds the event of the request that was sent. When the request succeeds the state may already
  // have switched, and `look` would then be the opposite entry, so `onSuccess` can't rely on it.
  const outcomeEvent = useRef('')
  const request = useRequestOutcome('photoReveal', {
    onSuccess: () => LogService.sendLogAnalyticEvent(outcomeEvent.current),
  })
  const state = canSend.blurAvatarState
  // Any other state renders nothing. The return has to stay below the hooks, which must run in the
  // same order at every render.
  if (state !== 'on' && state !== 'off') return null
  const look = LOOKS[state]

  function ask() {
    LogService.sendLogAnalyticEvent(look.pressed)
    overlays.show({name: 'reveal'})
  }

  function onSubmit() {
    // Photos can't be revealed before the first message: the dialog closes and an error is shown
    // instead. Hiding them again, from state 'on', is possible even in an empty conversation.
    if (state === 'off' && !messages.length)
      return overlays.closeThen(() => dispatch(displayError('error_on_off_first_message')))
    overlays.close()
    // Must be set before the request, because `onSuccess` reads it.
    outcomeEvent.current = look.done
    request(setRevealPhoto(partner, look.next))
  }

  // The dialog stays mounted while hidden, so that it is still there to report `onModalHide` after
  // `visible` turns false.
  return (
    <>
      <Touchable
        onPress={ask}
        accessibilityLabel={look.label}
        accessibilityHint={getDico(look.yes)}
        style={[styles.button, {backgroundColor: look.colours[1]}]}
      >
        <Icon name={look.icon} size={22} color={look.colours[0]} />
      </Touchable>
      <ConfirmModal
        visible={overlays.shown?.name === 'reveal'}
        verticalBtn
        redConfirm={state === 'on'}
        headIcon={<Icon name={look.headIcon} size={32} color={look.headColours[0]} />}
        headIconBoxColor={look.headColours[1]}
        textHeader={getDico(look.title, {pseudo: you?.name ?? ''})}
        submitBtnText={getDico(look.yes)}
        cancelBtnText={getDico(look.no)}
        onSubmit={onSubmit}
        onDismiss={overlays.close}
        onModalHide={overlays.onModalHide}
      >
        <SmallText textAlign="center">{sentence(getDico(look.text))}</SmallText>
      </ConfirmModal>
    </>
  )
}

const styles = StyleSheet.create({
  button: {width: 40, height: 40, borderRadius: 8, alignItems: 'center', justifyContent: 'center'},
})
