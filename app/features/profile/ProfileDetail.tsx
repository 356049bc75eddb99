import {useIsFocused} from '@react-navigation/native'
import {type Ref, useDeferredValue, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useAppSelector} from '#/app/config/appHooks'
import {InvitationReceivedPrompt} from '#/app/features/invitations/answering/InvitationReceivedPrompt'
import {SendInvitationModal} from '#/app/features/invitations/sending/SendInvitationModal'
import {NavigationService} from '#/app/navigation/appNavigation'
import {FailedState, ScrollView, type ScrollViewHandle, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {pictures} from '#/platform/photos/pictures'
import {contactEntries, contactStateOf, isAccepted, isInvited} from './contact/contactRules'
import {InvitationAnswer} from './contact/InvitationAnswer'
import {ProfileActionBar} from './contact/ProfileActionBar'
import {useContactActions} from './contact/useContactActions'
import {useSuperInvitationAvailable} from './contact/useSuperInvitationAvailable'
import {bottomInfoOf, ProfileBottomInfo} from './ProfileBottomInfo'
import type {LoveTooltipPosition, ProfileDetailProps} from './profileDetailProps'
import {InfoPlaceHolder} from './sections/InfoPlaceHolder'
import {ProfileSections} from './sections/ProfileSections'
import {ProfileTopBlock, SHEET_OVERLAP} from './top/ProfileTopBlock'
import {useFloatingBar} from './useFloatingBar'
import {useProfileOutcomes} from './useProfileOutcomes'
import {usePullToRefresh} from './usePullToRefresh'

const AnimatedScrollView = Animated.createAnimatedComponent(ScrollView)

/** The photo reaches up under the round corners of the header. */
const UNDER_HEADER = 32
/** The tabs reach up over the screen above them. */
const ABOVE_TABS = 48
/** The feed's star floats over the top of the sheet. The heading under it is seen whole above the tabs... */
const BELOW_STAR = 34
/** ...or not at all, where the tabs leave room for the system's bar. */
const BELOW_HIGH_TABS = 54
/** The last lines can be scrolled clear of what asks a woman about an invitation. */
const BELOW_PROMPT = 200
const BELOW_ANSWERS = 120

/** The scrolling body of a member's profile, with all that floats over it. */
export function ProfileDetail(props: ProfileDetailProps) {
  const {guest, profile, photos, isFetchingProfile: isFetching, viewOnly, isPreview} = props
  const uuid = Number(props.uuid) || 0
  const isFocused = useIsFocused()
  const isWoman = useAppSelector(state => Number(state.monprofil.monprofil.entity) === 2)
  const hasSuperInvitation = useSuperInvitationAvailable(uuid)
  const [isSendSheetOpen, setSendSheetOpen] = useState(false)
  const actions = useContactActions(props, () => setSendSheetOpen(true))
  const pull = usePullToRefresh(props)
  useProfileOutcomes(props)

  const scroll = useRef<ScrollViewHandle>(null)
  useImperativeHandle(props.ref as Ref<ScrollViewHandle>, () => scroll.current!, [])
  // Not at first: a new view is at its top, and a browser would lay the page out just to see that.
  const scrolledFor = useRef(uuid)
  useEffect(() => {
    if (uuid && uuid !== scrolledFor.current) scroll.current?.scrollTo({y: 0, animated: false})
    scrolledFor.current = uuid
  }, [uuid])
  useEffect(() => {
    if (photos?.length) pictures.preload(photos.flatMap(({url}) => url ?? []))
  }, [photos])

  const bottomInfo = bottomInfoOf(profile)
  const [measuredInfo, setMeasuredInfo] = useState(0)
  const bottomInfoHeight = bottomInfo ? measuredInfo : 0
  const {bottom} = useSafeAreaInsets()
  const isOwnScreen = props.fromScreen === 'profile'
  const bottomRoom = isOwnScreen ? bottom || SPACING.SPACE_16 : ABOVE_TABS
  const lift = bottomInfoHeight + (bottomInfoHeight && !isOwnScreen ? SPACING.SPACE_16 : bottomRoom)
  const {onScroll, containerStyle, ...floating} = useFloatingBar({uuid, isPaused: isFetching || !isFocused, lift})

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
  const isTold = isInvited(standing) && props.showInvitationInfo
  const isAsked = (isInvited(standing) && !isTold) || (isWoman && Boolean(props.showAnswerInvitation))
  const endRoom = bottomInfoHeight + (isTold ? BELOW_PROMPT : isAsked ? BELOW_ANSWERS : SPACING.SPACE_16)
  const hasFailed = profile?.tempdata && !isFetching
  // The face is drawn first, and what lies below the screen's edge right after it.
  const isFirstDraw = useDeferredValue(false, true)
  const hasBars = !isFetching && !props.hideAction
  const entries = contactEntries(standing)
  const isStarExplained = isFocused && Boolean(props.isSuperInvitationTooltipShow)
  const lacksStar = !isFetching && !(hasBars && entries.includes('super_invitation'))
  const passOnGuide = useEffectEvent(() => props.hideSuperInvitationTooltip?.())
  useEffect(() => {
    if (isStarExplained && lacksStar) passOnGuide()
  }, [isStarExplained, lacksStar])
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

  return (
    <View style={styles.body}>
      <AnimatedScrollView
        ref={scroll}
        testID="profile-scroll"
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        {...pull}
        contentContainerStyle={{paddingBottom: Math.max(endRoom, ABOVE_TABS)}}
      >
        <ProfileTopBlock
          {...{uuid, guest, profile, viewOnly, isPreview, isFetching, threadId}}
          photo={photos?.[0]}
          isBlocked={hasBlocked}
          isAccepted={standing.isAccepted}
        />
        <View style={[styles.sheet, !isOwnScreen && {paddingTop: bottom ? BELOW_HIGH_TABS : BELOW_STAR}]}>
          {hasFailed && <FailedState onRetry={() => props.refetchProfile?.()} />}
          {isFetching && <InfoPlaceHolder />}
          {isFirstDraw && !isFetching && <View style={styles.unseen} />}
          {!isFirstDraw && !isFetching && (
            <ProfileSections
              {...{uuid, guest, profile, photos, viewOnly, isPreview}}
              isViewerWoman={isWoman}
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
        />
      )}
      <InvitationAnswer {...props} isAsked={isAsked} bottomInfoHeight={bottomInfoHeight} />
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

const styles = StyleSheet.create({
  body: {flex: 1, marginTop: -UNDER_HEADER, backgroundColor: STYLES.WHITE},
  sheet: {
    marginTop: -SHEET_OVERLAP,
    paddingTop: SPACING.SPACE_24,
    paddingHorizontal: SPACING.SPACE_16,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: STYLES.WHITE,
  },
  unseen: {height: 400},
  floating: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden'},
  clear: {backgroundColor: STYLES.TRANSPARENT},
})
