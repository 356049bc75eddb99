/*
 * Shows a man a table that compares Plus and Ridez, with a switch above the columns and a button
 * that leads on. Benefits and the chosen plan come from `state.offers`, and the lowest price from
 * the store catalogue. Pressing the info mark of a row stores its key, which opens the matching
 * dialog in `Allowances`. A spinner or an empty notice replaces everything until there are
 * benefits to show.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import Animated from 'react-native-reanimated'
import {ANALYTIC_EVENTS, getAppname, LogService} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {BodyText, ButtonLoading, FadingScrollView, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {OfferBenefit} from '#/core/store/actions/membership'
import {BoldRuns} from '../BoldRuns'
import {offersOfPlan} from '../billing/storeCatalogue'
import {NumberBoostSuperInvitationModal} from '../packs/NumberBoostSuperInvitationModal'
import {BenefitName, BenefitsFoot, BenefitValue, table} from './benefitParts'
import {NoOffers, OffersSpinner} from './NoOffers'
import {besideSwitch, lowestMonthlyPrice, planNameKey} from './planRules'
import {ITypeAnimation, SwitchPlanSubscription} from './SwitchPlanSubscription'
import {usePlanFade} from './usePlanFade'

/** The rows whose numbers a dialog explains. */
const EXPLAINED = {boost_profile: 'boost', super_invitation: 'superInvitation'} as const

/**
 * Must stay half of the 48% in `styles.columns`, or the values would not line up with the coloured
 * background.
 */
const COLUMN = '24%'

/** The background of the two plans' columns. That of the chosen plan fades in. */
function Columns({isRidez}: {isRidez: boolean}) {
  // `atOnce` is set whenever Plus is chosen, so the fade is asked for only on the Ridez side.
  const fading = usePlanFade({from: 0, duration: 600, atOnce: !isRidez})
  return (
    <View style={[styles.columns, table.plain]}>
      <Animated.View style={[styles.chosen, table.accent, isRidez && styles.right, fading]} />
    </View>
  )
}

/**
 * Both dialogs are always rendered, and the one whose key equals `shown` is visible. A benefit
 * missing from `rows` gives 0 for both plans.
 */
function Allowances({rows, shown, onDismiss}: {rows: OfferBenefit[]; shown: string; onDismiss: () => void}) {
  // A single offer shorter than a month switches both dialogs to weekly numbers: 0.25 does, 1 does
  // not. The first check skips offers whose `month` is missing or 0.
  const isWeekly = useAppSelector(state => offersOfPlan(state).some(({month}) => month && month < 1))
  // Turns a table value into a count: true gives 1, false and missing values give 0, and other
  // values pass unchanged.
  const amount = (value: OfferBenefit['plus']) => (typeof value === 'boolean' ? Number(value) : (value ?? 0))
  return Object.entries(EXPLAINED).map(([key, type]) => {
    const row = rows.find(row => row.key === key)
    const [plus, ridez] = isWeekly ? [row?.plus_week, row?.ridez_week] : [row?.plus, row?.ridez]
    return (
      <NumberBoostSuperInvitationModal
        key={key}
        type={type}
        typeTime={isWeekly ? 'week' : 'month'}
        numberRidezAndPlus={{plus: amount(plus), ridez: amount(ridez)}}
        visible={shown === key}
        onDismiss={onDismiss}
      />
    )
  })
}

/** A man compares Plus and Ridez. */
export function ManSubscriptionBenefits({onContinue}: {onContinue: () => void}) {
  const {getDico} = useDictionary()
  const {benefits, isFetching, isRidezForMan} = useAppSelector(state => state.offers)
  // After an error no price is shown, even if older data is still there. Missing data counts as an
  // empty list.
  const price = useAppSelector(
    ({iapSubscription: {data, error}}) => !error && lowestMonthlyPrice(besideSwitch(data ?? [])),
  )
  // Holds the key of the row being explained; a value that matches no key in `EXPLAINED` keeps
  // both dialogs closed.
  const [explained, setExplained] = useState('')
  // Loading is checked first, so an empty list is not reported while offers are still on their
  // way. These returns must stay below all the hooks, which React needs in the same order on every
  // render.
  if (isFetching) return <OffersSpinner />
  if (!benefits.length) return <NoOffers />

  // The intro text prints a run in bold when it is exactly one of these names, or when it is the
  // second run.
  const names = [getDico(planNameKey(false)), getDico(planNameKey(true))]
  // The event is sent before leaving, with the plan chosen at that moment; the boolean is logged
  // as text.
  function goOn() {
    LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.CLICK_SUBSCRIPTION_PLAN, {isRidezForMan: String(isRidezForMan)})
    onContinue()
  }

  // A Plus value of 0 is passed on as false, so the table treats it as not included. Only rows
  // listed in `EXPLAINED` get an info button, and each row but the last has a divider.
  return (
    <>
      <FadingScrollView contentContainerStyle={styles.content}>
        <BodyText textAlign="center">
          <BoldRuns
            text={getDico('description_30_choose_plan_subcriptions', {app_name: getAppname()})}
            isBold={(place, runs) => place === 1 || names.includes(runs[place]!)}
          />
        </BodyText>
        <View style={styles.box}>
          <Columns isRidez={isRidezForMan} />
          <SwitchPlanSubscription
            typeBackground="green"
            typeAnimation={ITypeAnimation.OPACITY_ANIMATION}
            customWrapStyle={styles.switch}
          />
          {benefits.map((item, place) => (
            <View
              key={item.key}
              testID={`benefit-${item.key}`}
              style={[table.row, place < benefits.length - 1 && table.parted]}
            >
              <BenefitName item={item} onPressInfo={item.key in EXPLAINED ? () => setExplained(item.key) : undefined} />
              <View style={[table.cell, styles.cell]}>
                <BenefitValue value={item.plus === 0 ? false : item.plus} />
              </View>
              <View style={[table.cell, styles.cell]}>
                <BenefitValue value={item.ridez} />
              </View>
            </View>
          ))}
        </View>
      </FadingScrollView>
      <BenefitsFoot>
        <ButtonLoading
          textButton={getDico('description_payment_1_module')}
          textTransform="none"
          accessibilityLabel="see-offers"
          onPress={goOn}
        />
        {price ? (
          <SmallText textAlign="center">{getDico('description_14_choose_plan_subcriptions', {price})}</SmallText>
        ) : null}
      </BenefitsFoot>
      <Allowances rows={benefits} shown={explained} onDismiss={() => setExplained('')} />
    </>
  )
}

/**
 * The percentages depend on each other: the background spans two columns of 24%, and the chosen
 * half fills one. The switch takes 46% plus a 1% margin, which centres it over those 48%.
 * `overflow` clips the background to the box's round corners.
 */
const styles = StyleSheet.create({
  content: {gap: SPACING.SPACE_24, padding: SPACING.SPACE_16},
  box: {borderRadius: 20, borderWidth: 1, borderColor: STYLES.BORDER_COLOR_1, overflow: 'hidden'},
  columns: {position: 'absolute', top: 0, bottom: 0, right: 0, width: '48%'},
  chosen: {flex: 1, width: '50%'},
  right: {alignSelf: 'flex-end'},
  switch: {alignSelf: 'flex-end', width: '46%', marginRight: '1%', marginVertical: SPACING.SPACE_12},
  cell: {width: COLUMN},
})
