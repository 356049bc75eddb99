/*
 * Holds the parts of the feed that outlive a single member: the handle for scrolling, the number
 * of visits left, the header and the prompts. `useFeedPrompts` decides which prompt is shown, and
 * since `shown` has one value, no two of them are open together. The screens inside get the shared
 * values and actions through `FeedContext`, so they can open or end a prompt that is drawn out
 * here.
 */
import type {NavigationProp, ParamListBase} from '@react-navigation/native'
import {type ReactNode, useMemo, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {BenefitInvitation} from '#/app/features/invitations/prompts/BenefitInvitation'
import {NumberOfSuperInvitation} from '#/app/features/profile/contact/NumberOfSuperInvitation'
import {useAppStore, useSyncedRef} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import type {ScrollViewHandle} from '#/app/ui/kit/uiKit'
import type {SearchRouteParams} from '../routes'
import {type Feed, FeedContext} from './feedContext'
import {SearchProfileHeader} from './header/SearchProfileHeader'
import {useBackProfile} from './header/useBackProfile'
import {AppTour} from './prompts/AppTour'
import {LastBackProfile} from './prompts/LastBackProfile'
import {NotMatchingSheet} from './prompts/NotMatchingSheet'
import {useFeedPrompts} from './prompts/useFeedPrompts'
import {useVisitsLeft} from './useVisitsLeft'
import {memberNumber} from './walkRules'

interface FeedFrameProps {
  /** The navigation of the stack whose screens are shown inside the frame. */
  navigation: Pick<NavigationProp<ParamListBase>, 'dispatch'>
  /** The parameters of the screen that is shown. */
  params?: SearchRouteParams
  children: ReactNode
}

/**
 * What stays when the feed moves to another member: the header, and the prompts, which may remain open during the move.
 */
export function FeedFrame({navigation, params, children}: FeedFrameProps) {
  const store = useAppStore()
  const scroll = useRef<ScrollViewHandle>(null)
  const visitsLeft = useVisitsLeft()
  const goBack = useBackProfile(navigation, params)
  // Does nothing while no profile is mounted, because the ref is null then.
  const scrollToTop = (animated: boolean) => scroll.current?.scrollTo({y: 0, animated})

  function offerMoreVisits() {
    // The jump isn't animated, as the plans open right after it.
    scrollToTop(false)
    openPlans(store.getState(), {fromTabSearch: true, limitType: 'visit'})
  }

  const prompts = useFeedPrompts({uuid: memberNumber(params?.uuid), visitsLeft, offerMoreVisits, scrollToTop})
  const {shown, end, isSuperInvitationTooltipShow} = prompts

  // Opening or closing a prompt must not render the whole profile again.
  const latest = useSyncedRef({...prompts, offerMoreVisits})
  // Each action looks up `latest.current` when it is called. So this object can stay the same
  // while `shown` changes from one prompt to another, and its actions still run the functions of a
  // later render. A change of `visitsLeft` or of the tooltip replaces it, and then the users of
  // the context render again.
  const feed = useMemo(
    (): Feed => ({
      scroll,
      visitsLeft,
      isSuperInvitationTooltipShow,
      offerMoreVisits: () => latest.current.offerMoreVisits(),
      showFirstInvitation: name => latest.current.showFirstInvitation(name),
      hideSuperInvitationTooltip: () => latest.current.end(),
    }),
    [visitsLeft, isSuperInvitationTooltipShow, latest],
  )

  // The tour can scroll the profile to its end, so the profile is brought back to the top
  // afterwards.
  function endTour() {
    end()
    scrollToTop(true)
  }

  return (
    <View style={styles.frame}>
      <FeedContext value={feed}>{children}</FeedContext>
      {shown === 'appTour' && <AppTour hideAppTour={endTour} scrollToBottom={() => scroll.current?.scrollToEnd()} />}
      <SearchProfileHeader onBack={goBack} />
      <NotMatchingSheet visible={shown === 'notMatch'} onDismiss={end} />
      <LastBackProfile visible={shown === 'backRemainWarning'} onDismiss={end} />
      <NumberOfSuperInvitation visible={shown === 'superInvitationLeft'} onDismiss={end} />
      <BenefitInvitation visible={shown === 'firstInvitation'} onDismiss={end} username={prompts.invitedName} />
    </View>
  )
}

const styles = StyleSheet.create({frame: {flex: 1}})
