/*
 * Shows the member's packs as a carousel. SlideProduct gets the list and its order from
 * productSlides, and renderSlide looks up the component for each name in SLIDES. A slide receives
 * no props: it reads its own count from the profile in the store and shows either the stock or an
 * offer that opens a purchase sheet. After a purchase, a changed profile therefore updates both
 * the slide and its place in the list.
 */
import {type ComponentType, useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import type {Action} from 'redux'
import {getDicoByCount, selectIsPremium, selectIsWoman, splitTitleBold} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {CarouselSlider, HeadingText, Icon, SPACING} from '#/app/ui/kit/uiKit'
import {showBuyBackModal, showBuyIncognitoModeModal, showBuySuperInvitationModal} from '#/core/store/actions/membership'
import {ProfileBoost} from './ProfileBoost'
import {type ProductSlide, productSlides} from './productSlides'
import {Offer, SlideCard, Stock} from './SlideCard'

/** Opens no sheet while a pack is being validated: it may be the one that the slide still offers. */
function useOpenUnlessVerifying() {
  // The store is read at the moment of the press, so the answer is current and the slide needn't
  // render again when a validation starts or ends.
  const store = useAppStore()
  return (show: Action) => store.getState().iapProductVerification.isFetching || store.dispatch(show)
}

function SuperInvitation() {
  const {getDico} = useDictionary()
  const open = useOpenUnlessVerifying()
  // Number turns a missing value into NaN, which isn't above 0, so the slide then shows the offer.
  const {superInvitationRemain} = useAppSelector(state => state.monprofil.monprofil)
  const isWoman = useAppSelector(selectIsWoman)
  const title = getDico(isWoman ? 'title_4_super_invitation' : 'title_3_super_invitation')
  const counted = isWoman ? 'des_9_super_invitation' : 'des_2_super_invitation'
  // Stock draws the number itself, so only the last part of the split phrase is used as the unit,
  // without the spaces around it. If there is no such part, the unit is empty.
  const unit =
    splitTitleBold(getDicoByCount(counted, Number(superInvitationRemain), getDico))
      .at(-1)
      ?.trim() ?? ''
  return (
    <SlideCard name="super-invitation" icon={<Icon name="IconStarSuperInvitation" isGreenStar />}>
      {Number(superInvitationRemain) > 0 ? (
        <Stock count={Number(superInvitationRemain)} unit={unit} />
      ) : (
        <Offer
          title={title}
          text={getDico(isWoman ? 'des_8_super_invitation' : 'des_6_super_invitation')}
          onBuy={() => open(showBuySuperInvitationModal())}
        />
      )}
    </SlideCard>
  )
}

/**
 * Has no stock to show: productSlides leaves this slide out once canEditIncognito is true.
 */
function IncognitoMode() {
  const {getDico} = useDictionary()
  const open = useOpenUnlessVerifying()
  return (
    <SlideCard name="incognito" icon={<Icon name="IconIncognitoStar" />}>
      <Offer
        title={getDico('title_1_incognito_mode')}
        text={getDico('description_2_incognito_mode')}
        onBuy={() => open(showBuyIncognitoModeModal())}
      />
    </SlideCard>
  )
}

function BackProfile() {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // Both 0 and a missing value, which becomes NaN, lead to the offer. A count of 1,000,000 or more
  // doesn't get here, because productSlides drops the slide.
  const count = useAppSelector(state => Number(state.monprofil.monprofil.backProfileRemain))
  const title = getDico('title_1_back_button')
  return (
    <SlideCard name="back-profile" icon={<Icon name="IconBackStar" />}>
      {count ? (
        <Stock count={count} unit={getDicoByCount('second_chances', count, getDico)} />
      ) : (
        <Offer title={title} text={getDico('description_2_back_button')} onBuy={() => dispatch(showBuyBackModal())} />
      )}
    </SlideCard>
  )
}

/**
 * The Record type makes the compiler ask for a component whenever a name is added to ProductSlide.
 */
const SLIDES: Record<ProductSlide['name'], ComponentType> = {
  incognito: IncognitoMode,
  'profile-boost': ProfileBoost,
  'super-invitation': SuperInvitation,
  'back-profile': BackProfile,
}

function renderSlide({item: {name}}: {item: ProductSlide}) {
  const Slide = SLIDES[name]
  return <Slide key={name} />
}

/** How much of the two neighbouring slides shows. */
const PEEK = 80

/**
 * The packs on the member's own tab: what is left of each, or a button to buy it. Needs the full width of the screen.
 */
export function SlideProduct() {
  const {getDico} = useDictionary()
  const profile = useAppSelector(state => state.monprofil.monprofil)
  const isPremium = useAppSelector(selectIsPremium)
  // Keeps the same array until the profile or the pass changes, so the carousel doesn't get new
  // data at every render.
  const slides = useMemo(() => productSlides(profile, isPremium), [profile, isPremium])
  // Stays 0 until the first layout, and the carousel waits for it because its sizes are computed
  // from it. A layout of width 0 is ignored. At a width of 390 a slide takes 310, which leaves 40
  // on each side of the centred one.
  const [width, setWidth] = useState(0)
  return (
    <View onLayout={({nativeEvent: {layout}}) => layout.width && setWidth(layout.width)}>
      <HeadingText role="heading" style={styles.heading}>
        {getDico('description_edit_17_my_profile')}
      </HeadingText>
      {width > 0 && (
        <CarouselSlider
          data={slides}
          renderItem={renderSlide}
          sliderWidth={width}
          sliderHeight={width}
          itemWidth={width - PEEK}
          activeSlideAlignment="center"
          slideStyle={styles.slide}
          autoplay
          autoplayDelay={2000}
          inactiveSlideOpacity={0.4}
          inactiveSlideScale={1}
          isChangedDataWhenRunSlide
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  heading: {marginHorizontal: SPACING.SPACE_16, marginBottom: SPACING.SPACE_12},
  slide: {paddingHorizontal: SPACING.SPACE_8},
})
