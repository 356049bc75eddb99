/*
 * Loads the unseen invitations if the store lacks them, and sums them up in a card within the
 * page. The effect hurries or sends the request, the selector brings in the list, and nothing is
 * rendered until there is something to show. Title, label and count depend on the kind and the
 * number of the invitations, while premium decides how much of the senders can be seen. The cross
 * dispatches the update, and the main button is left to HighlightButton.
 */
import {useEffect} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {capitalize, getAppname, truncate} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {BtnText, CloseButton, Row, SmallText, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import {hurry} from '#/core/api/requestQueue'
import {getHighlightedInvitations, updateReadHighlightedInvitations} from '#/core/store/actions/invitations'
import {CoveredMessage} from '../CoveredMessage'
import {useViewer} from '../viewer'
import {HighlightButton, kindOf, Senders} from './highlights'

/**
 * A card that shows a man the invitations and acceptances that he has not seen yet. Its cross marks them all as read.
 */
export function HighlightedInvitation({style}: {style?: StyleProp<ViewStyle>}) {
  const {getDico} = useDictionary()
  const store = useAppStore()
  const {entity, premium} = useViewer()
  const {data: invitations, isFetching} = useAppSelector(state => state.highlightedInvitations)

  useEffect(() => {
    // The action is created even if it isn't dispatched here, because its type tells the queue
    // which request to hurry.
    const request = getHighlightedInvitations(entity)
    // The start has requested it for later. The card would push down what the member is about to press.
    const needsNoMore = hurry(request.type)
    // Read directly from the store, so that the effect doesn't run again when the list arrives. An
    // empty list is truthy and counts as loaded: only a missing one is requested, unless a request
    // is already under way.
    const list = store.getState().highlightedInvitations
    if (!list.data && !list.isFetching) store.dispatch(request)
    // React calls this as the cleanup, when the card is unmounted or the entity changes.
    return needsNoMore
  }, [store, entity])

  // Stands below the hooks, which must run at each render. From here on there is at least one
  // invitation. The card is also hidden while the list is fetched again.
  if (!invitations?.length || isFetching) return null

  const count = invitations.length
  const kind = kindOf(invitations)
  const username = invitations[0]?.from?.username ?? ''
  // Only a lone invitation can quote its message. The photo is then drawn at 40 instead of 50,
  // which leaves more room for the text.
  const message = count > 1 ? undefined : invitations[0]?.message
  // Capitalized before it is cut, so that what remains begins with a capital.
  const name = premium ? capitalize(username) : truncate(capitalize(username), 1)
  const ofOne = kind === 'received' ? 'xmpp_description_1_invitation' : 'cheer_has_accepted_your_invitation'
  const ofSeveral = kind === 'both' ? 'you_like_it_on' : 'xmpp_description_4_invitation'
  const toOne = kind === 'received' && message ? getDico('reply_to', {name: username}) : getDico('talk_to')
  // Shown only for several invitations, with a plus sign in front.
  const total = getDico(kind === 'both' ? 'requests_count' : 'invites_received', {count})

  return (
    <View style={[styles.card, style]}>
      <TitleText size={20} lineHeight={26} textAlign="center" style={styles.title}>
        {`🎉 ${getDico(count > 1 ? ofSeveral : ofOne, {name, app_name: getAppname()})}`}
      </TitleText>
      <Row style={[styles.box, (count > 1 || message) && styles.tinted]}>
        <Senders invitations={invitations} size={message ? 40 : 50} isBlurred={!premium} />
        {count > 1 && <BtnText>{`+${total}`}</BtnText>}
        {message ? (
          <View style={styles.message}>
            {premium ? <SmallText>{message}</SmallText> : <CoveredMessage message={message} />}
          </View>
        ) : null}
      </Row>
      <HighlightButton
        invitations={invitations}
        premium={premium}
        label={count > 1 ? getDico('xmpp_description_6_invitation') : toOne}
      />
      <CloseButton
        onPress={() => store.dispatch(updateReadHighlightedInvitations())}
        size={20}
        color={STYLES.PASTEL_GREEN_2}
        style={styles.close}
      />
    </View>
  )
}

/**
 * The cross is placed absolutely and takes no room in the layout, so the title has side margins
 * that keep its text away from the corner.
 */
const styles = StyleSheet.create({
  card: {
    gap: SPACING.SPACE_16,
    margin: SPACING.SPACE_16,
    padding: SPACING.SPACE_24,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    backgroundColor: STYLES.WHITE,
  },
  title: {marginHorizontal: SPACING.SPACE_24},
  box: {justifyContent: 'center', gap: SPACING.SPACE_12, borderRadius: 16},
  tinted: {padding: SPACING.SPACE_12, backgroundColor: STYLES.PASTEL_GREEN_5},
  message: {flex: 1},
  close: {position: 'absolute', top: SPACING.SPACE_16, right: SPACING.SPACE_16},
})
