/*
 * Lays out a member's profile as one scroll view with siblings floating above it: the action bar,
 * the card or answer for an invitation, and the notice at the bottom edge. The contact rules turn
 * the profile into a `standing`, from which the buttons and the invitation elements follow. The
 * floating elements report their heights, and these flow back into the positions of the others and
 * into the space at the end of the content. While the profile is being fetched, a placeholder
 * replaces the sections, and the bars and the notice are hidden.
 */
import {useIsFocused} from '@react-navigation/native'
import {type Ref, useDeferredValue, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {InvitationReceivedPrompt} from '#/app/features/invitations/answering/InvitationReceivedPrompt'
import {SendInvitationModal} from '#/app/features/invitations/sending/SendInvitationModal'
import {BAR, selectIsWoman} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'
import {NavigationService} from '#/app/navigation/appNavigation'
import {FailedState, ScrollView, type ScrollViewHandle, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {pictures} from '#/platform/photos/pictures'
import {contactEntries, contactStateOf, isAccepted, isInvited} from './contact/contactRules'
import {InvitationAnswer} from './contact/InvitationAnswer'
import {barHeight, ProfileActionBar} from './contact/ProfileActionBar'
import {BUTTON_SIZE} from './contact/RoundButton'
import {useContactActions} from './contact/useContactActions'
import {useSuperInvitationAvailable} from './contact/useSuperInvitationAvailable'
import {bottomInfoOf, ProfileBottomInfo} from './ProfileBottomInfo'
import type {LoveTooltipPosition, ProfileDetailProps} from './profileDetailProps'
import {InfoPlaceHolder} from './sections/InfoPlaceHolder'
import {ProfileSections} from './sections/ProfileSections'
import {ProfileTopBlock, SHEET_OVERLAP} from './top/ProfileTopBlock'
import {useFloatingBar} from './useFloatingBar'
import {SHEET_PADDING, useProfileFoot} from './useProfileFoot'
import {useProfileOutcomes} from './useProfileOutcomes'
import {usePullToRefresh} from './usePullToRefresh'

const AnimatedScrollView = Animated.createAnimatedComponent(ScrollView)

/** The height of the part of the screen that the tab bar covers, with some space. */
const ABOVE_TABS = BAR.corner + SPACING.SPACE_16

/** The scrollable content of a member's profile, with everything that floats above it. */
export function ProfileDetail(props: ProfileDetailProps) {
  const {guest, profile, photos, isFetchingProfile: isFetching, viewOnly, isPreview} = props
  // The id may come as a string or a number. A missing or non-numeric one becomes 0, which the
  // scroll effect below takes for "no member yet".
  const uuid = Number(props.uuid) || 0
  const isFocused = useIsFocused()
  const isWoman = useAppSelector(selectIsWoman)
  const hasSuperInvitation = useSuperInvitationAvailable(uuid)
  const [isSendSheetOpen, setSendSheetOpen] = useState(false)
  // The hook only asks for the sheet through this callback; whether it is open is kept here,
  // because the sheet is rendered at the end of this component.
  const actions = useContactActions(props, () => setSendSheetOpen(true))
  const pull = usePullToRefresh(props)
  useProfileOutcomes(props)

  const scroll = useRef<ScrollViewHandle>(null)
  // Hands the parent the scroll view's own handle. The scroll view is rendered in every state, so
  // its ref is already set when this runs at mount, and the empty dependency list is enough.
  useImperativeHandle(props.ref as Ref<ScrollViewHandle>, () => scroll.current!, [])
  // Not at the first render: a new view is already at the top, and scrolling would force a browser to compute the
  // layout.
  const scrolledFor = useRef(uuid)
  // When the same view gets another member, the old scroll position would otherwise remain. Going
  // from 2001 to 3001 jumps to the top without animation; a new render with 3001 does nothing.
  useEffect(() => {
    if (uuid && uuid !== scrolledFor.current) scroll.current?.scrollTo({y: 0, animated: false})
    scrolledFor.current = uuid
  }, [uuid])
  useEffect(() => {
    // Photos without an address are dropped, since flatMap removes the empty arrays: addresses a,
    // none, b give [a, b].
    if (photos?.length) pictures.preload(photos.flatMap(({url}) => url ?? []))
  }, [photos])

  const bottomInfo = bottomInfoOf(profile)
  const [measuredInfo, setMeasuredInfo] = useState(0)
  // The measured height survives the notice it belongs to, so it counts only while there is a
  // notice. Otherwise the next member's profile would keep an empty space.
  const bottomInfoHeight = bottomInfo ? measuredInfo : 0
  const {bottom} = useSafeAreaInsets()
  const isOwnScreen = props.fromScreen === 'profile'
  // On its own screen the phone's inset is used, or SPACE_16 where that is 0. An inset of 34 gives
  // 34. Elsewhere the tab bar has to be cleared.
  const bottomRoom = isOwnScreen ? bottom || SPACING.SPACE_16 : ABOVE_TABS
  const name = guest?.name || profile?.name
  const hasBlocked = Boolean(guest?.isBlocked || profile?.isBlocked)
  const threadId = profile?.myMessageButton?.thread_id || undefined
  const standing = {
    contactState: contactStateOf(profile),
    isWoman,
    isBlocked: hasBlocked || Boolean(props.isBlockedUser),
    isAccepted: isAccepted(profile),
    hasSuperInvitation,
    hideSkip: props.hideSkip,
  }
  // `showInvitationInfo` decides how a received invitation is presented: by the card that leads to
  // the list of invitations, or by the bar that answers it here. For a woman,
  // `showAnswerInvitation` asks for the answer whatever the contact state says.
  const isTold = isInvited(standing) && props.showInvitationInfo
  const isAsked = (isInvited(standing) && !isTold) || (isWoman && Boolean(props.showAnswerInvitation))

  // Reported by the card once it is laid out. Like the notice's height, it outlives its element,
  // so it is used only together with `isTold`.
  const [promptHeight, setPromptHeight] = useState(0)
  const foot = useProfileFoot({
    hasTabs: !isOwnScreen,
    noticeHeight: bottomInfoHeight,
    panelHeight: isTold ? promptHeight : 0,
  })
  // With a notice, both lifts are equal, so the bar has no lower position in which it would cover
  // the notice. Without one, it may go down to `bottomRoom`.
  const lowLift = bottomInfoHeight ? foot.buttons : bottomRoom
  const {onScroll, containerStyle, groundStyle, ...floating} = useFloatingBar({
    uuid,
    isPaused: isFetching || !isFocused,
    lift: foot.buttons,
    lowLift,
  })
  // Space at the end, so that the last lines can be scrolled above the floating elements.
  const endRoom = isAsked ? foot.buttons + BUTTON_SIZE : Math.max(bottomInfoHeight, isTold ? promptHeight : 0)

  // Provisional data that is still there when loading is over means that the full profile hasn't
  // arrived, so a retry is offered.
  const hasFailed = profile?.tempdata && !isFetching
  // The photo is rendered first, and the part below the screen's edge right after it.
  const isFirstDraw = useDeferredValue(false, true)
  // Governs both copies of the action bar, the one at the end of the content and the floating one.
  const hasBars = !isFetching && !props.hideAction
  const entries = contactEntries(standing)
  const isStarExplained = isFocused && Boolean(props.isSuperInvitationTooltipShow)
  // True only once loading is over, because until then it is unknown whether the star will appear.
  // With `hideAction` there are no bars, so the star counts as lacking.
  const lacksStar = !isFetching && !(hasBars && entries.includes('super_invitation'))
  // As an effect event it calls the latest callback without being a dependency, so a new function
  // from the parent doesn't run the effect again.
  const passOnGuide = useEffectEvent(() => props.hideSuperInvitationTooltip?.())
  // The explanation is attached to the star in the floating bar. Without a star nobody could
  // dismiss it, so it is reported as hidden at once and the caller can go on.
  useEffect(() => {
    if (isStarExplained && lacksStar) passOnGuide()
  }, [isStarExplained, lacksStar])
  // Builds the props that both bars share. `position` tells them apart, so that the love tooltip
  // shows at only one of them. While the contact state is undefined, each button runs `plainSkip`,
  // whatever its type.
  const barAt = (position: LoveTooltipPosition) => ({
    name,
    buttons: entries.map(type => ({
      type,
      action: standing.contactState === undefined ? actions.plainSkip : actions[type],
      disabled: type === 'invitation_sent',
    })),
    isLoveTooltipShow: props.loveTooltipShow === position,
    hideLoveTooltip: props.hideLoveTooltip,
    onClickLoveDisable: () => props.onClickLoveDisable?.(position),
  })

  // Later siblings are drawn above earlier ones, so the order matters. The floating layer covers
  // the whole body, and `box-none` lets touches beside its buttons reach the scroll view. Keying
  // the bars by `uuid` gives another member fresh bars, without the state of the previous ones.
  return (
    <View onLayout={foot.onLayout} style={styles.body}>
      <AnimatedScrollView
        ref={scroll}
        testID="profile-scroll"
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        {...pull}
        contentContainerStyle={{paddingBottom: Math.max(endRoom + SPACING.SPACE_16, ABOVE_TABS)}}
      >
        <ProfileTopBlock
          {...{uuid, guest, profile, viewOnly, isPreview, isFetching, threadId}}
          height={foot.height - foot.sheet}
          linesAt={foot.lines - foot.sheet}
          photo={photos?.[0]}
          isBlocked={hasBlocked}
          isAccepted={standing.isAccepted}
        />
        <View style={styles.sheet}>
          {hasFailed && <FailedState onRetry={() => props.refetchProfile?.()} />}
          {isFetching && <InfoPlaceHolder />}
          {isFirstDraw && !isFetching && <View style={styles.unseen} />}
          {!isFirstDraw && !isFetching && (
            <ProfileSections
              {...{uuid, guest, profile, photos, viewOnly, isPreview}}
              sendSource={props.sendSource}
              canReaction={
                standing.isAccepted && !standing.isBlocked && Boolean(threadId) && !props.showAnswerInvitation
              }
            />
          )}
        </View>
        {hasBars && <ProfileActionBar key={uuid} {...barAt('bottom')} />}
      </AnimatedScrollView>
      {hasBars && (
        <View testID="floating-bar" pointerEvents="box-none" style={styles.floating}>
          <Animated.View
            testID="bar-ground"
            style={[styles.ground, {height: lowLift + barHeight(entries) + SPACING.SPACE_12}, groundStyle]}
          />
          <ProfileActionBar
            key={uuid}
            {...barAt('top')}
            {...floating}
            showText={false}
            containerStyle={[styles.clear, containerStyle]}
            isSuperInvitationTooltipShow={isStarExplained}
            hideSuperInvitationTooltip={props.hideSuperInvitationTooltip}
          />
        </View>
      )}
      {isTold && (
        <InvitationReceivedPrompt
          name={name}
          onSkip={actions.refuse}
          onView={() => NavigationService.navigate('Demandes')}
          bottomInfoHeight={bottomInfoHeight}
          setHeight={setPromptHeight}
        />
      )}
      <InvitationAnswer {...props} isAsked={isAsked} bottom={foot.buttons} />
      {bottomInfo && !isFetching && (
        <ProfileBottomInfo type={bottomInfo} bottomRoom={bottomRoom} setHeight={setMeasuredInfo} />
      )}
      <SendInvitationModal
        visible={isSendSheetOpen}
        onDismiss={() => setSendSheetOpen(false)}
        isFemale={isWoman}
        profile={profile}
        onNext={props.onSkip}
        sendSource={props.sendSource}
        showFirstInvitation={props.showFirstInvitation}
      />
    </View>
  )
}

/**
 * The negative margin of `sheet` pulls it over the lower end of the top block. `floating` clips
 * whatever moves past its edges. The bar itself is transparent, because its white background is
 * the separate `ground`, which has an animated style of its own.
 */
const styles = StyleSheet.create({
  body: {flex: 1, marginTop: -BAR.corner, backgroundColor: STYLES.WHITE},
  sheet: {
    marginTop: -SHEET_OVERLAP,
    paddingTop: SHEET_PADDING,
    paddingHorizontal: SPACING.SPACE_16,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  unseen: {height: 400},
  floating: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden'},
  ground: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: BAR.corner,
    borderTopRightRadius: BAR.corner,
    backgroundColor: STYLES.WHITE,
    boxShadow: '0 -4px 12px rgba(59, 105, 119, 0.08)',
  },
  clear: {backgroundColor: STYLES.TRANSPARENT},
})
