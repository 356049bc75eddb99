import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {Rescue, SPACING} from '#/app/ui/kit/uiKit'
import type {IapSubscriptionOffer} from '#/core/store/actions/purchases'
import {OfferItem} from './OfferItem'
import {commonPeriod} from './planRules'

interface OfferListProps {
  offers: IapSubscriptionOffer[]
  offerSelected?: IapSubscriptionOffer['id']
  handleSelectOffer: (offer: IapSubscriptionOffer) => void
}

/** The offers side by side, all with a price for the same period. */
export const OfferList = memo(function OfferList({offers, offerSelected, handleSelectOffer}: OfferListProps) {
  const period = commonPeriod(offers)
  return (
    <View role="radiogroup" style={styles.row}>
      {offers.map((offer, place) => (
        // The key is the position, so that a tile stays when the plan changes and only its prices fade.
        <Rescue key={String(place)} of={offer}>
          <OfferItem
            item={offer}
            isSelected={String(offer.id) === String(offerSelected)}
            isNarrow={offers.length > 3}
            displayPeriodicity={period}
            handleSelectOffer={handleSelectOffer}
          />
        </Rescue>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  // High enough for the chosen tile, so that nothing else moves when the choice changes.
  row: {minHeight: 228, flexDirection: 'row', alignItems: 'flex-end', gap: 6, paddingHorizontal: SPACING.SPACE_16},
})
