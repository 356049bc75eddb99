/*
 * Draws the four pages of `AccountClosureModal`: two that explain the effects before a request and
 * two farewells after it. The pages send no request themselves but report presses through
 * callbacks. The first two read the pass, the charging store and the request's progress from the
 * app's state. The farewells get the charging store as a prop instead, because the sign-out has
 * already started when they appear and the modal saved the value beforehand.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, getAppname, sentence} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, Glyph, HeadingText, Icon, Name, Row, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {selectHasPass} from '../menu/menuRules'
import {Card, PageButton, SettingsPage} from '../SettingsPage'
import {StoreLink} from '../subscription/StoreLink'
import {type SubscriptionStore, selectChargingStore} from '../subscription/stopRules'

/**
 * Both marks, the check and the dot, sit in a box of the same width, so the texts line up in
 * either kind of list.
 */
const Item = ({text, isChecked}: {text: string; isChecked?: boolean}) => (
  <View style={styles.item}>
    <View style={styles.mark}>{isChecked ? <Icon name="IconCheckSuspend" /> : <View style={styles.dot} />}</View>
    <SmallText style={styles.text}>{text}</SmallText>
  </View>
)

/**
 * Only `undefined` silences the texts about a pass; an answer of `false` still counts as one to
 * speak of.
 */
const useSpeaksOfPass = () => useAppSelector(state => selectHasPass(state) !== undefined)

/**
 * Builds the list that the suspension page and the lower half of the deletion page share. Two
 * texts are constant, and the others depend on the pass and the store. A member with neither gets
 * two texts, one with just a charging store gets three, and one whose pass is spoken of gets four,
 * with or without a store. The texts also serve as React keys, so they must differ from each
 * other.
 */
function useEffectsOfSuspension() {
  const {getDico} = useDictionary()
  const speaksOfPass = useSpeaksOfPass()
  const store = useAppSelector(selectChargingStore)
  return [
    getDico('your_profile_no_longer_appear_on', {name: getAppname()}),
    getDico('your_account_will_be_kept'),
    ...(speaksOfPass ? [getDico('your_subscription_always_active')] : []),
    ...(speaksOfPass || store ? [getDico('suspension_not_cancel_auto_renew_subscription')] : []),
  ]
}

interface PageProps {
  onLeave: () => void
  onSuspend: () => void
}

export function SuspensionPage({onLeave, onSuspend}: PageProps) {
  const {getDico} = useDictionary()
  const effects = useEffectsOfSuspension()
  // Adds a link to the store below the effects, because suspending the account doesn't stop the
  // store's renewals.
  const store = useAppSelector(selectChargingStore)
  // Covers the danger button alone. The cancel button can still be pressed, but the modal's
  // `cancel` ignores it until the request has ended.
  const isSending = useAppSelector(state => state.suspendAccount.isFetching)
  const title = getDico('suspend_my_account')
  return (
    <SettingsPage icon="IconCry" title={title} text={getDico('reactive_anytime_by_reconnect')} onBack={onLeave}>
      <Card>
        <Name>{getDico('by_suspension_your_account')}</Name>
        {effects.map(text => (
          <Item key={text} text={text} isChecked />
        ))}
        {store && <StoreLink store={store} style={styles.underItem} />}
      </Card>
      <PageButton look="danger" title={title} loading={isSending} onPress={onSuspend} />
      <PageButton look="plain" title={getDico('cancel')} onPress={onLeave} />
    </SettingsPage>
  )
}

/**
 * Neither choice sends a request straight away: the modal answers `onSuspend` by switching to the
 * suspension page, where the member must confirm, and `onDelete` by opening the dialog for the
 * typed word.
 */
export function DeletionPage({onLeave, onSuspend, onDelete}: PageProps & {onDelete: () => void}) {
  const {getDico} = useDictionary()
  const effects = useEffectsOfSuspension()
  const speaksOfPass = useSpeaksOfPass()
  // Decides what the upper half says about payment. With a charging store, the page warns that the
  // subscription goes on there and links to it. Without one, it says that the subscription will be
  // deleted, and that only if the pass is to be spoken of at all.
  const store = useAppSelector(selectChargingStore)
  // Also disables the suspension button, so that the member can't move to the other page while the
  // deletion is under way.
  const isSending = useAppSelector(state => state.deletedAccount.isFetching)
  const title = capitalize(getDico('delete_my_account'))
  return (
    <SettingsPage icon="IconCry" title={title} onBack={onLeave}>
      <Card style={styles.close}>
        <Row style={styles.lead}>
          <Glyph name="close" size={18} color={STYLES.ERROR_COLOR_1} />
          <BodyText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.text}>
            {sentence(title, ':')}
          </BodyText>
        </Row>
        <Item text={getDico('all_data_will_delete')} />
        {store ? (
          <>
            <Item text={getDico('store_subscription_goes_on', {store: store.name})} />
            <StoreLink store={store} style={styles.underItem} />
          </>
        ) : (
          speaksOfPass && <Item text={sentence(getDico('your_subscription_will_be_deleted'))} />
        )}
        <Item text={sentence(getDico('your_conversation_delete'))} />
        <SmallText style={styles.advice}>{getDico('the_best_option_if_you_have_already_found_love')}</SmallText>
        <BodyText textAlign="center" color={STYLES.GRAY_TEXT}>
          {capitalize(getDico('or'))}
        </BodyText>
        <Row style={styles.lead}>
          <Glyph name="pause" size={18} color={STYLES.PASTEL_GREEN_1} />
          <Name style={styles.text}>{getDico('account_suspension')}</Name>
        </Row>
        {effects.map(text => (
          <Item key={text} text={sentence(text)} />
        ))}
        <SmallText style={styles.advice}>{getDico('the_best_option_if_you_just_need_a_break')}</SmallText>
      </Card>
      <PageButton look="danger" title={title} loading={isSending} onPress={onDelete} />
      <PageButton
        look="outlined"
        title={capitalize(getDico('suspend_my_account'))}
        disabled={isSending}
        onPress={onSuspend}
      />
    </SettingsPage>
  )
}

interface FarewellProps {
  onLeave: () => void
  /** The store where the member had a pass. */
  store?: SubscriptionStore
}

/**
 * Gets no `onBack`, so the button is the way to the welcome screen. Despite its label it signs
 * nobody in: the modal first waits for the sign-out to finish, then shows that screen.
 */
export function SuspendedPage({onLeave, store}: FarewellProps) {
  const {getDico} = useDictionary()
  return (
    <SettingsPage icon="IconLikeSuspend" title={getDico('suspension_success')}>
      <Card>
        <BodyText textAlign="center">{getDico('reactive_anytime_by_reconnect_to', {name: getAppname()})}</BodyText>
        {store && (
          <>
            <BodyText textAlign="center">{sentence(getDico('suspension_not_cancel_auto_renew_subscription'))}</BodyText>
            <StoreLink store={store} />
          </>
        )}
        <PageButton title={getDico('log_back_in')} onPress={onLeave} />
      </Card>
    </SettingsPage>
  )
}

/** Asks for feedback only if `onFeedback` is given. */
export function DeletedPage({onLeave, store, onFeedback}: FarewellProps & {onFeedback?: () => void}) {
  // The modal passes `onFeedback` only when it has both the member's uuid and the security value
  // from the deletion's answer, since the feedback address is made from the two. Otherwise the
  // heading, the text and the button are left out together, and going back is the way on.
  const {getDico} = useDictionary()
  return (
    <SettingsPage icon="IconCry2" title={getDico('delete_account_success')} onBack={onLeave}>
      {store && (
        <Card>
          <BodyText textAlign="center">{getDico('store_subscription_goes_on', {store: store.name})}</BodyText>
          <StoreLink store={store} />
        </Card>
      )}
      <Card>
        <BodyText textAlign="center">{getDico('delete_account_1_success')}</BodyText>
        <BodyText textAlign="center">{getDico('delete_account_2_success')}</BodyText>
        {onFeedback && (
          <>
            <HeadingText textAlign="center">{getDico('delete_account_3_success')}</HeadingText>
            <SmallText textAlign="center">{getDico('delete_account_feedback', {app_name: getAppname()})}</SmallText>
            <PageButton title={getDico('delete_account_4_success')} onPress={onFeedback} />
          </>
        )}
      </Card>
    </SettingsPage>
  )
}

/**
 * `underItem` is indented by the 20 of `mark` plus the gap of `item`, so a store link begins
 * exactly below the item's text. A change to either of those must be repeated there.
 */
const styles = StyleSheet.create({
  close: {gap: SPACING.SPACE_8},
  underItem: {alignSelf: 'flex-start', marginLeft: 20 + SPACING.SPACE_8},
  item: {flexDirection: 'row', gap: SPACING.SPACE_8},
  lead: {gap: SPACING.SPACE_8},
  mark: {width: 20, height: 20, alignItems: 'center', justifyContent: 'center'},
  dot: {width: 5, height: 5, borderRadius: 3, backgroundColor: STYLES.PASTEL_GREEN_2},
  text: {flex: 1},
  advice: {fontFamily: STYLES.FONT_WORKSANS_M, color: STYLES.PASTEL_GREEN_1},
})
