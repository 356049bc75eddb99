/*
 * Shows one of three paid offers as a full page, with a button to refuse and one to buy. The kind
 * picks an entry of PROMOS, which supplies the pitch, the button, the action to dispatch and the
 * test whether the member already has the product. Buying only dispatches that action, and the
 * page stays until the store reports a verified purchase of the same kind. Refusing and a verified
 * purchase both end in onSkip(true).
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {ProfileActionBar} from '#/app/features/profile/contact/ProfileActionBar'
import {BUTTON_SIZE} from '#/app/features/profile/contact/RoundButton'
import {getDico, sentence, widthPercentageToDP} from '#/app/helpers/appUtils'
import {hasSucceeded, useAppSelector, useDispatch, useSliceChange, useThrottledCallback} from '#/app/hooks/appHooks'
import {BaseText, BodyText, Icon, ScrollView, SPACING, STYLES, TitleText} from '#/app/ui/kit/uiKit'
import type {Utilisateur} from '#/core/model/member'
import {
  showBuyBoostModal,
  showBuyIncognitoModeModal,
  showBuySuperInvitationModal,
} from '#/core/store/actions/membership'
import {HEADER_HEIGHT} from './header/SearchProfileHeader'
import type {FeedPromoKind} from './promoRules'

const PICTURE = widthPercentageToDP(20)
const A_DAY = {time: '24h'}

/**
 * The texts double as React keys, so those of one pitch have to differ from each other.
 */
const Pitch = ({picture, headline, texts}: {picture: ReactNode; headline: string; texts: string[]}) => (
  <View style={styles.pitch}>
    {picture}
    <TitleText size={32} lineHeight={40} color={STYLES.YELLOW_4} textAlign="center" style={styles.headline}>
      {headline}
    </TitleText>
    {texts.map(text => (
      <BodyText key={text} lineHeight={22} textAlign="center">
        {text}
      </BodyText>
    ))}
  </View>
)

const BoostPromoPage = () => (
  <Pitch
    picture={<BaseText style={styles.rocket}>🚀</BaseText>}
    headline={getDico('boost_my_profile', A_DAY)}
    texts={[getDico('your_profile_more_visible', A_DAY)]}
  />
)

const IncognitoPromoPage = () => (
  <Pitch
    picture={<Icon name="IconIncognito" size={PICTURE} />}
    headline={getDico('title_1_incognito_mode')}
    texts={[
      `${getDico('incognnito_suggestion_des_1')}\n${getDico('incognnito_suggestion_des_2')}`,
      sentence(getDico('incognnito_suggestion_des_3')),
    ]}
  />
)

function SuperInvitationPromoPage() {
  const isWoman = useAppSelector(state => state.monprofil.monprofil.entity === 2)
  return (
    <Pitch
      picture={<Icon name="IconDoubleStars" size={PICTURE} viewBox="0 0 81 81" />}
      headline={getDico(isWoman ? 'title_4_super_invitation' : 'title_3_super_invitation')}
      texts={[getDico(isWoman ? 'des_8_super_invitation' : 'des_6_super_invitation')]}
    />
  )
}

/**
 * A key here is also compared with the product type of a verified purchase. Under a key that
 * differs from that type, the page would stay open after the purchase.
 */
const PROMOS = {
  boost: {Page: BoostPromoPage, button: 'buy_boost', offer: showBuyBoostModal, isHeld: (me: Utilisateur) => me.boost},
  incognito: {
    Page: IncognitoPromoPage,
    button: 'buy_incognito',
    offer: showBuyIncognitoModeModal,
    isHeld: (me: Utilisateur) => me.canEditIncognito,
  },
  superInvitation: {
    Page: SuperInvitationPromoPage,
    button: 'buy_super_invitation',
    offer: showBuySuperInvitationModal,
    // A missing count becomes NaN, which is not above 0, so it reads as none left.
    isHeld: (me: Utilisateur) => Number(me.superInvitationRemain) > 0,
  },
} as const

/** A promotion between two members. It closes by itself once its product has been bought. */
export function PromoPage({kind, onSkip}: {kind: FeedPromoKind; onSkip: (canBack: boolean) => void}) {
  const dispatch = useDispatch()
  const {top, bottom} = useSafeAreaInsets()
  // Without a bottom inset, SPACE_16 takes its place. The bar stands at this height, and the
  // scroll view adds BUTTON_SIZE to it so that the pitch ends above the buttons.
  const underBar = (bottom || SPACING.SPACE_16) + SPACING.SPACE_48
  const {Page, button, offer, isHeld} = PROMOS[kind]
  // While a profile is being fetched, the dimmed layer is drawn last and covers the whole page, so
  // taps do not reach the buttons.
  const isFetching = useAppSelector(state => state.profil.isFetching)
  // Buying is disabled for a product already held, and also while a purchase is being verified, so
  // that no second one starts from here in the meantime.
  const cannotBuy = useAppSelector(
    ({monprofil, iapProductVerification}) => Boolean(isHeld(monprofil.monprofil)) || iapProductVerification.isFetching,
  )
  // Quick repeated taps within 500 ms count as one, otherwise a double tap could skip twice.
  const skip = useThrottledCallback(() => onSkip(true), 500)
  // A purchase of another kind leaves the page open. This path calls onSkip directly and does not
  // pass through the throttle.
  useSliceChange('iapProductVerification', ({data}) => data?.productType === kind && onSkip(true), hasSucceeded)

  return (
    <View style={styles.page}>
      <ScrollView
        style={{marginTop: top + HEADER_HEIGHT, marginBottom: underBar + BUTTON_SIZE}}
        contentContainerStyle={styles.room}
      >
        <Page />
      </ScrollView>
      <ProfileActionBar
        showText={false}
        buttons={[
          {type: 'refuse', action: skip},
          {type: button, action: () => dispatch(offer()), disabled: cannotBuy},
        ]}
        containerStyle={[styles.bar, {bottom: underBar}]}
      />
      {isFetching && <View style={styles.dimmed} />}
    </View>
  )
}

/**
 * In the room style, flexGrow lets a short pitch be centred in the full height, while a long one
 * can still outgrow it and scroll.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: STYLES.YELLOW_2},
  room: {flexGrow: 1, justifyContent: 'center', paddingVertical: SPACING.SPACE_16},
  pitch: {alignItems: 'center', gap: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_32},
  headline: {marginTop: SPACING.SPACE_8, textTransform: 'uppercase'},
  rocket: {fontSize: 64},
  bar: {position: 'absolute', backgroundColor: STYLES.TRANSPARENT},
  dimmed: {...StyleSheet.absoluteFill, backgroundColor: '#00000050'},
})
