/*
 * Presents the offer behind an accepted promo code and lets the member take or leave it. The
 * confirm param separates two paths: with it, the code is sent to the service through a mutation;
 * without it, the offer's product is fetched from the phone's store and bought. Both paths share
 * the page, its texts and the busy state that blocks the buttons.
 */
import {useMutation} from '@tanstack/react-query'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {NavigationService, type ScreenProps} from '#/app/navigation/appNavigation'
import {BodyText, CaptionText, SPACING, TitleText} from '#/app/ui/kit/uiKit'
import {messageOf} from '#/core/api/outcome'
import {displayError, TRY_AGAIN} from '#/core/store/actions/notices'
import {useStorePurchase} from '../billing/useStorePurchase'
import {RenewalNotice} from '../notice/RenewalNotice'
import {Advantages, LegalLink, OfferPage, TakeOrLeave} from './offerParts'
import {applyCode, forgetPromoCode, policyPieces} from './promoCodes'
import {OpenedGiftPicture} from './promotionPictures'
import {orderOf, useStorePass} from './storePass'

/**
 * The keys are the pieces of a policy text that stand for a link; each gives the dictionary key of
 * the link's words and the route it opens.
 */
const LINKS = new Map([
  ['cgu_link', {text: 'legal_text_2_for_the_production', route: 'CGU'} as const],
  ['policy_link', {text: 'privacy_policy', route: 'Privacy'} as const],
])

function Policy({text, navigation}: {text: string} & Pick<ScreenProps<'ApplyCodeSuccess'>, 'navigation'>) {
  const {getDico} = useDictionary()
  return (
    <CaptionText textAlign="center">
      {policyPieces(text).map((piece, place) => {
        const link = LINKS.get(piece)
        // Pieces are joined into one running text, so each gets a space at its end unless it
        // already has one.
        if (!link) return piece.endsWith(' ') ? piece : `${piece} `
        return (
          <LegalLink key={String(place)} onPress={() => navigation.navigate(link.route)}>
            {getDico(link.text)}
          </LegalLink>
        )
      })}
    </CaptionText>
  )
}

/**
 * What an accepted promo code offers. Some offers are granted by the service itself; the others are bought in the
 * phone's store.
 */
export function ApplyCodeSuccess({navigation, route: {params = {}}}: ScreenProps<'ApplyCodeSuccess'>) {
  const {heading, subHeading, benefits, policy, promoCode = '', offerId, confirm} = params
  const dispatch = useDispatch()
  const {width} = useWindowDimensions()
  const {buy, isBuying} = useStorePurchase()
  // With confirm the store isn't needed, so the hook gets no offer id.
  const pass = useStorePass(confirm ? undefined : offerId)
  // Closing removes this screen and the one beneath it, while leaving the offer goes back by a
  // single screen.
  const close = () => navigation.pop(2)

  // With networkMode "always" the request is tried even offline, so it fails with a message
  // instead of pausing until the connection returns.
  const confirmation = useMutation({
    mutationFn: applyCode,
    networkMode: 'always',
    gcTime: 0,
    // The outcome is shown even if the member has closed the screen.
    onSuccess() {
      // These callbacks may run after the screen is gone, which is why the navigation goes through
      // the service and not through the screen's own prop.
      forgetPromoCode(dispatch)
      NavigationService.navigate('CongratulationPayment')
    },
    onError: failure => dispatch(displayError(messageOf(failure, TRY_AGAIN))),
  })

  async function take() {
    // Callbacks given to mutate run only while the screen is mounted. That matters for close:
    // after the member has left, it would pop two unrelated screens.
    if (confirm) return confirmation.mutate({code: promoCode, confirm}, {onError: close})
    // Waits for the store's product if it isn't there yet; without one, no purchase starts.
    const product = await pass.need()
    if (product) buy(orderOf(product))
  }

  const isBusy = isBuying || confirmation.isPending
  // Empty texts are dropped, and if none are left the list isn't rendered at all.
  const advantages = benefits?.filter(Boolean) ?? []
  // While the store's pass is loading, the offer can't be taken but can still be left. Once a
  // purchase or confirmation runs, neither is possible. The renewal notice belongs to store
  // purchases only.
  return (
    <OfferPage
      onClose={close}
      picture={<OpenedGiftPicture size={width / 2} />}
      foot={
        <TakeOrLeave
          isBusy={isBusy || (!confirm && pass.isLoading)}
          canLeave={!isBusy}
          notice={!confirm && <RenewalNotice pass={pass.priced} namesFirstPrice />}
          onTake={take}
          onLeave={() => navigation.goBack()}
        />
      }
    >
      <View style={styles.texts}>
        {heading ? (
          <TitleText size={26} lineHeight={32} textAlign="center">
            {heading}
          </TitleText>
        ) : null}
        {subHeading ? <BodyText textAlign="center">{subHeading}</BodyText> : null}
      </View>
      {advantages.length > 0 && <Advantages texts={advantages} />}
      {policy ? <Policy text={policy} navigation={navigation} /> : null}
    </OfferPage>
  )
}

const styles = StyleSheet.create({texts: {gap: SPACING.SPACE_8}})
