/*
 * Provides the common parts of the product slides: a card, and as its content either the stock
 * that the member has or an offer with a button. Offer draws its button with SlideButton, so
 * buying goes through the same photo check as any other press. Stock has no button and only
 * displays what it is given.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {selectLacksRequiredPhoto} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary} from '#/app/hooks/appHooks'
import {useAppServices} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BtnText,
  BtnYellow,
  HeadingText,
  LoadingMaterialIndicator,
  SmallText,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'

export const SlideCard = ({name, icon, children}: {name: string; icon: ReactNode; children: ReactNode}) => (
  <View accessibilityLabel={`slide-${name}`} style={styles.card}>
    {icon}
    {children}
  </View>
)

interface SlideButtonProps {
  title: string
  onPress: () => void
  /**
   * While true, the button is disabled and a spinner takes the place of the title.
   */
  isLoading?: boolean
}

/** A member who still has to add a photo is asked for it instead. */
export function SlideButton({title, onPress, isLoading}: SlideButtonProps) {
  // The choice is made at each press. onCheckPhotoUser isn't given onPress, so a press that asks
  // for the photo doesn't also run the action.
  const isForcePhoto = useAppSelector(selectLacksRequiredPhoto)
  const {onCheckPhotoUser} = useAppServices()
  return (
    <BtnYellow
      onPress={() => (isForcePhoto ? onCheckPhotoUser() : onPress())}
      disabled={isLoading}
      aria-busy={Boolean(isLoading)}
      style={styles.button}
    >
      {isLoading ? <LoadingMaterialIndicator size={20} /> : <BtnText>{title}</BtnText>}
    </BtnYellow>
  )
}

/**
 * The title of the button is the same for each product; only the heading, the text and onBuy
 * differ.
 */
export function Offer({title, text, onBuy}: {title: string; text: string; onBuy: () => void}) {
  const {getDico} = useDictionary()
  return (
    <>
      <HeadingText textAlign="center">{title}</HeadingText>
      <SmallText textAlign="center">{text}</SmallText>
      <SlideButton title={getDico('description_edit_67_my_profile')} onPress={onBuy} />
    </>
  )
}

/**
 * Doesn't check the count, so callers decide when there is something to show. Number and unit are
 * nested in one text so that they flow as one line, and both have a line height of 36 to leave
 * room for the number's size of 32.
 */
export function Stock({count, unit}: {count: number; unit: string}) {
  const {getDico} = useDictionary()
  return (
    <>
      <SmallText textAlign="center">{getDico('description_edit_70_my_profile')}</SmallText>
      <BodyText textAlign="center" lineHeight={36} fontFamily={STYLES.FONT_WORKSANS_M}>
        <BodyText size={32} lineHeight={36} fontFamily={STYLES.FONT_RECIFEDISPLAY_B}>
          {count}
        </BodyText>{' '}
        {unit}
      </BodyText>
    </>
  )
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    minHeight: 204,
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.SPACE_4,
    padding: SPACING.SPACE_16,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: STYLES.YELLOW_8,
    backgroundColor: STYLES.YELLOW_2,
  },
  button: {minWidth: 160, minHeight: 44, marginTop: SPACING.SPACE_8, paddingHorizontal: SPACING.SPACE_24},
})
