/*
 * Shows a member's avatar, shortcuts, the switch for calls and the safety options in one
 * full-screen modal. The parent owns `visible` and `canSend`, and whatever concerns calls is
 * derived from `canSend` on each render. A move of the switch goes through `useCallsSwitch`, which
 * sends it to the service and holds the requested position until a reloaded `canSend` agrees.
 * `useWasThere` freezes what was known at opening, and the layout uses that to choose between two
 * places for the call shortcut and for the switch.
 */
import {type ReactNode, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {capitalize} from '#/app/helpers/appUtils'
import {useAppStore, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {
  AvatarProfile,
  BodyText,
  DefaultHeader,
  FadingScrollView,
  FullScreenModal,
  Icon,
  IconInCircleBox,
  Name,
  SmallText,
  STYLES,
  Touchable,
  type TouchableProps,
} from '#/app/ui/kit/uiKit'
import {EHiddenNotice} from '#/core/model/call'
import type {MemberFields} from '#/core/model/member'
import type {CanSendPermission} from '#/core/store/actions/messages'
import {displayTryAgain} from '#/core/store/actions/notices'
import {useActivateDeactiveAudioCall, useUpdateNoticeCall} from '../callRequests'
import {calleeOf, placeCall} from '../placeCall'
import {CallsBox} from './CallsBox'

/**
 * The sheet has no open state of its own: `onDismiss` only asks, and it closes when the parent
 * passes `visible` as false.
 */
interface SheetProps {
  you: MemberFields
  visible: boolean
  onDismiss: () => void
  onModalHide: () => void
  /** The options for the member's safety. */
  options?: {title: string; icon: ReactNode; action: () => void}[]
  canSend: CanSendPermission
  /** Reloads `canSend`. */
  getDataChatDetail: () => void
  /**
   * Need not close the sheet, which calls `onDismiss` itself right afterwards.
   */
  onViewProfile: () => void
  /** The member must wait before calling again. */
  disabled: boolean
}

/** The switch moves at once, and back if the request fails. */
function useCallsSwitch({you, canSend, getDataChatDetail, onDismiss}: SheetProps) {
  const dispatch = useDispatch()
  // With no `audioCall` at all, calls count as on. Whether the switch is shown is decided
  // separately, from the status.
  const isOn = !canSend.audioCall?.blocked_partner
  // The position asked for but not yet confirmed by `canSend`; undefined when nothing is pending.
  const [moved, setMoved] = useState<boolean>()
  // Ends the pending state during rendering. Example: calls are on and the member moves the switch
  // off, so `moved` is false while `isOn` is still true. Once the reloaded `canSend` has
  // `blocked_partner` set, both are false and `moved` is cleared. Undefined equals neither
  // boolean, so this can't repeat endlessly.
  if (moved === isOn) setMoved(undefined)
  const access = useActivateDeactiveAudioCall()
  const notice = useUpdateNoticeCall()

  async function onMove(position: boolean) {
    const toUserId = you.uuid
    if (!toUserId) return
    setMoved(position)
    // `block` is taken from the state before the move: 1 if calls were on, 0 if they were off. A
    // rejected request becomes undefined here, so it takes the same way as an empty reply.
    const reply = await access.mutateAsync({toUserId, data: {block: isOn ? 1 : 0}}).catch(() => undefined)
    if (!reply) {
      // With `moved` gone the switch shows `isOn` again, which a failed request has not changed.
      setMoved(undefined)
      dispatch(displayTryAgain())
      return
    }
    // Hides the notice that calls are on again from this member: only the partner should see it.
    if (!isOn) await notice.mutateAsync({toUserId, data: {type: EHiddenNotice.STATUS_REACTIVATE}}).catch(() => {})
    // The member may have left the conversation meanwhile. Loading it would open it again.
    if (NavigationService.getActiveChat() !== toUserId) return
    // Brings in the `canSend` that confirms the move. This is reached even if hiding the notice
    // failed, since that error is swallowed above.
    getDataChatDetail()
    onDismiss()
  }

  // An undefined `position` makes `CallsBox` fall back to `isOn` through its default value, so the
  // text keeps showing the confirmed state while the switch may already be ahead.
  return {isOn, position: moved, disabled: access.isLoading || notice.isLoading, onMove}
}

/** Whether something was there when the sheet opened. */
function useWasThere(isThere: boolean, isOpen: boolean) {
  // A sheet that is mounted open takes what is there at that moment as having been there.
  const [wasThere, setWasThere] = useState(isThere)
  // Follows `isThere` while closed and stands still while open. If the thing arrives in the very
  // render that opens the sheet, it counts as late, because the last value from the closed state
  // holds.
  if (!isOpen && wasThere !== isThere) setWasThere(isThere)
  return wasThere
}

/** The sheet with all options of a conversation. */
export function ConversationOptionsSheet(props: SheetProps) {
  const {you, visible, onDismiss, onModalHide, options = [], canSend} = props
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {width, height} = useWindowDimensions()
  const {bottom} = useSafeAreaInsets()
  const calls = useCallsSwitch(props)
  const status = canSend.audioCall?.status
  const mayCall = status === 'accepted'
  // Accepted shows the switch. Deactivated shows it only with `blocked_partner` set, in the off
  // position, so that the member can turn calls on again. Deactivated without it, or any other
  // status, shows none.
  const hasSwitch = mayCall || (status === 'deactivated' && !calls.isOn)
  // The permission for calls may arrive while the sheet is open. What it adds then must not move the other buttons, or
  // the member would press the wrong one.
  const isCallLate = !useWasThere(mayCall, visible)
  // Both late flags are also true when there is nothing to show, so the layout below checks
  // `mayCall` or `hasSwitch` along with them.
  const isSwitchLate = !useWasThere(hasSwitch, visible)

  function call() {
    onDismiss()
    placeCall(store, calleeOf(you))
  }

  function viewProfile() {
    props.onViewProfile()
    onDismiss()
  }

  // Built once and placed either above or below the safety options. The `disabled` in `calls`
  // stands for running requests and is unrelated to `props.disabled`, which holds back the call
  // shortcut.
  const callsBox = <CallsBox icon={<Icon name="IconActiveDeactiveAudioCall" />} {...calls} />
  // Stands before the profile shortcut, or after it when late. In the late case an empty view of
  // 96 plus the gap of 16 fills the left side, matching a call shortcut of 96 on the right, so the
  // profile shortcut stays in the centre where it was.
  const callShortcut = (
    <Shortcut
      icon="IconCall"
      caption={getDico('description_activate_deactivate_2_audio_call')}
      disabled={props.disabled}
      onPress={call}
    />
  )

  return (
    <FullScreenModal visible={visible} onDismiss={onDismiss} onModalHide={onModalHide} style={styles.sheet}>
      <View pointerEvents="none" style={StyleSheet.absoluteFill}>
        <Icon name="BgMessageThread" width={width} height={height} />
      </View>
      <FadingScrollView ground={STYLES.PASTEL_GREEN_6} contentContainerStyle={{paddingBottom: bottom + 24}}>
        <DefaultHeader
          title={getDico('description_activate_deactivate_1_audio_call')}
          onBackPress={onDismiss}
          right={null}
          containerStyle={styles.header}
          titleStyle={styles.heading}
        />
        <View style={styles.body}>
          <View style={styles.partner}>
            <AvatarProfile
              profile={you}
              mainPhoto={{thumbnail: you.thumbnail ?? '', state: 'DEFAULT'}}
              progress={100}
              isHiddenCameraIcon
              isHiddenPercentage
            />
            {Boolean(you.name) && <Name>{you.name}</Name>}
          </View>
          <View style={styles.shortcuts}>
            {mayCall && (isCallLate ? <View style={styles.balance} /> : callShortcut)}
            <Shortcut
              icon="IconEye"
              caption={getDico('description_activate_deactivate_3_audio_call')}
              onPress={viewProfile}
            />
            {mayCall && isCallLate && callShortcut}
          </View>
          {hasSwitch && !isSwitchLate && callsBox}
          {options.length > 0 && (
            <View style={styles.safety}>
              <Name role="heading">{getDico('description_activate_deactivate_6_audio_call')}</Name>
              <View style={styles.options}>
                {options.map(({title, icon, action}, place) => (
                  <Touchable key={title} onPress={action} style={[styles.option, place > 0 && styles.parted]}>
                    <View style={styles.icon}>{icon}</View>
                    <BodyText style={styles.title}>{capitalize(title)}</BodyText>
                  </Touchable>
                ))}
              </View>
            </View>
          )}
          {hasSwitch && isSwitchLate && callsBox}
        </View>
      </FadingScrollView>
    </FullScreenModal>
  )
}

/**
 * `disabled` and `onPress` reach the `Touchable` through the spread; `disabled` is also read here
 * to grey the icon and caption. The fixed style comes after the spread and so wins over one that
 * is passed in.
 */
const Shortcut = ({icon, caption, ...touchable}: TouchableProps & {icon: 'IconCall' | 'IconEye'; caption: string}) => (
  <Touchable {...touchable} style={styles.shortcut}>
    <IconInCircleBox color={STYLES.PASTEL_GREEN_5}>
      <Icon name={icon} size={22} color={touchable.disabled ? STYLES.GRAY_COLOR_9 : STYLES.PASTEL_GREEN_2} />
    </IconInCircleBox>
    <SmallText color={touchable.disabled ? STYLES.GRAY_COLOR_9 : STYLES.PASTEL_GREEN_2}>{caption}</SmallText>
  </Touchable>
)

/**
 * The width of `balance` repeats the `minWidth` of `shortcut`; change them together, or a late
 * call shortcut shifts its neighbour. `flexShrink` lets the empty view give way first on a narrow
 * screen.
 */
const styles = StyleSheet.create({
  sheet: {backgroundColor: STYLES.PASTEL_GREEN_6},
  header: {backgroundColor: STYLES.TRANSPARENT, shadowOpacity: 0, elevation: 0},
  heading: {fontSize: 18},
  body: {gap: 24, paddingHorizontal: 24, paddingTop: 8},
  partner: {alignItems: 'center', gap: 12},
  shortcuts: {flexDirection: 'row', justifyContent: 'center', gap: 16},
  shortcut: {minWidth: 96, alignItems: 'center', gap: 6},
  balance: {width: 96, flexShrink: 1},
  safety: {gap: 12},
  options: {
    paddingHorizontal: 16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    backgroundColor: STYLES.WHITE,
  },
  option: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 16},
  parted: {borderTopWidth: 1, borderTopColor: STYLES.PASTEL_GREEN_5},
  icon: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
  title: {flex: 1},
})
