/*
 * Shows a table of benefits with a basic and a premium column, and a button that leads on through
 * onContinue. The rows come from the offers state in Redux; if a signed-in member has none, the
 * screen requests them itself. While they are being fetched, a spinner replaces the introduction
 * and the table, and the button stays in place but disabled. Each row keeps its own state for the
 * explanation it may open.
 */
import {memo, useEffect, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  BodyText,
  ButtonLoading,
  CenterInfoModal,
  FadingScrollView,
  Icon,
  SmallText,
  SPACING,
  STYLES,
  TextRenderer,
} from '#/app/ui/kit/uiKit'
import {getCanExpressPay} from '#/core/store/actions/cardPayments'
import type {OfferBenefit} from '#/core/store/actions/membership'
import {device} from '#/platform/device'
import {BenefitName, BenefitsFoot, BenefitValue, table} from './benefitParts'
import {NoOffers, OffersSpinner} from './NoOffers'

/**
 * Only false becomes a cross. Other empty values, such as null, 0 or an empty text, turn into
 * undefined, for which BenefitValue draws nothing. True and an amount pass through unchanged.
 */
const formatContent = (value: OfferBenefit['basic']) => (
  <BenefitValue value={value === false ? value : value || undefined} />
)

/**
 * The two cells are pushed to the right and have the same fixed width as the cells in the rows,
 * which keeps the headings above their columns.
 */
function ListHeader() {
  const {getDico} = useDictionary()
  return (
    <View style={styles.header}>
      <View style={[table.cell, table.plain, styles.cell, styles.basic]}>
        <SmallText fontFamily={STYLES.FONT_WORKSANS_SB}>{getDico('basic')}</SmallText>
      </View>
      <View style={[table.cell, table.accent, styles.cell, styles.premium]}>
        <View style={styles.pill}>
          <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} color={STYLES.PASTEL_GREEN_23}>
            {getDico('premium')}
          </SmallText>
        </View>
      </View>
    </View>
  )
}

/**
 * Only the row with the key advance_search gets an info button and its modal. The last row has no
 * dividing line and rounds the lower corners of both columns, so isLast must be right for the
 * table to look closed. Thanks to memo, a row renders again from above only if its item or isLast
 * changes.
 */
const BenefitRow = memo(function BenefitRow({item, isLast}: {item: OfferBenefit; isLast: boolean}) {
  const {getDico} = useDictionary()
  const [isExplained, setExplained] = useState(false)
  const isSearch = item.key === 'advance_search'
  return (
    <View testID={`benefit-${item.key}`} style={[table.row, styles.row, !isLast && table.parted]}>
      <BenefitName item={item} onPressInfo={isSearch ? () => setExplained(true) : undefined} />
      <View style={[table.cell, table.plain, styles.cell, isLast && styles.lastBasic]}>
        {formatContent(item.basic)}
      </View>
      <View style={[table.cell, table.accent, styles.cell, isLast && styles.lastPremium]}>
        {formatContent(item.premium)}
      </View>
      {isSearch && (
        <CenterInfoModal
          visible={isExplained}
          onDismiss={() => setExplained(false)}
          icon={<Icon name="IconSearchLove" />}
          title={getDico('advanced_search')}
          btnText="got_it"
        >
          <BodyText textAlign="center">{getDico('advanced_search_description')}</BodyText>
        </CenterInfoModal>
      )}
    </View>
  )
})

/** A woman compares the free access with Premium. */
export function WomanSubscriptionBenefits({onContinue}: {onContinue: () => void}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {benefits, isFetching, error} = useAppSelector(state => state.offers)
  const isSignedIn = useAppSelector(state => Boolean(state.sharedInfo.uuid))

  // Only once per opening, because the service may have no rows at all, and a sign-out empties the table too.
  const hasAsked = useRef(false)
  // A recorded error counts as an answer, so a failed request isn't repeated from here. While a
  // request is under way nothing is sent either; only if it ends without rows and without an error
  // does this become true.
  const lacksRows = isSignedIn && !isFetching && !benefits.length && !error
  // The ref is set before the dispatch and never reset, so later changes of lacksRows on the same
  // mounted screen can't send a second request. A member who isn't signed in yet doesn't use up
  // that one attempt.
  useEffect(() => {
    if (!lacksRows || hasAsked.current) return
    hasAsked.current = true
    dispatch(getCanExpressPay(device.os))
  }, [lacksRows, dispatch])

  // The sticky index 0 refers to the first rendered child. The plain View around the header
  // therefore stays even without rows; otherwise NoOffers would move to that place and stick
  // instead.
  return (
    <>
      {isFetching ? (
        <OffersSpinner />
      ) : (
        <>
          <TextRenderer textProps={{textAlign: 'center', lineHeight: 24}} style={styles.intro}>
            {getDico('basic_free_upgrade_to_premium_to_unlock_all')}
          </TextRenderer>
          <FadingScrollView
            bounces={false}
            overScrollMode="never"
            stickyHeaderIndices={[0]}
            contentContainerStyle={styles.rows}
          >
            <View>{benefits.length > 0 && <ListHeader />}</View>
            {!benefits.length && <NoOffers />}
            {benefits.map((item, place) => (
              <BenefitRow key={item.key} item={item} isLast={place === benefits.length - 1} />
            ))}
          </FadingScrollView>
        </>
      )}
      <BenefitsFoot>
        <ButtonLoading
          textButton={getDico('go')}
          textTransform="none"
          accessibilityLabel="see-offers"
          disabled={isFetching}
          onPress={onContinue}
        />
      </BenefitsFoot>
    </>
  )
}

/**
 * Radius of the table's four outer corners: the header rounds the upper two, the last row the
 * lower two.
 */
const ROUND = 20

/**
 * The header needs its own background, because the rows scroll beneath it. The row's minHeight of
 * 80 overrides the shared 60, as it comes later in the style array.
 */
const styles = StyleSheet.create({
  intro: {padding: SPACING.SPACE_24},
  rows: {flexGrow: 1, paddingLeft: SPACING.SPACE_4, paddingRight: SPACING.SPACE_16},
  header: {height: 56, flexDirection: 'row', justifyContent: 'flex-end', backgroundColor: STYLES.WHITE},
  // Her plan has few rows, so they fill the height of the page.
  row: {flexGrow: 1, minHeight: 80, maxHeight: 120},
  cell: {width: 96},
  basic: {borderTopLeftRadius: ROUND},
  premium: {borderTopRightRadius: ROUND},
  lastBasic: {borderBottomLeftRadius: ROUND},
  lastPremium: {borderBottomRightRadius: ROUND},
  pill: {
    paddingVertical: SPACING.SPACE_4,
    paddingHorizontal: SPACING.SPACE_8,
    borderRadius: 14,
    backgroundColor: STYLES.WHITE,
  },
})
