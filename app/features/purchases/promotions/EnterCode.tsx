/*
 * Lets the member enter a promo code and has the service check it. Typing, pasting and clearing
 * all go through one setter, which also lifts the mark of a refusal. A check then leads to the
 * congratulation screen, to the success screen with the details of the offer, or to a refusal that
 * blocks the button until the field is set again. An accepted code is handed to the Redux store
 * and to the device's storage before the success screen opens.
 */
import {useFocusEffect} from '@react-navigation/native'
import {useMutation} from '@tanstack/react-query'
import {useCallback, useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import Animated, {BounceIn, BounceOut} from 'react-native-reanimated'
import {setItemStorage} from '#/app/helpers/appUtils'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {
  BodyText,
  ButtonLoading,
  Glyph,
  Icon,
  SmallText,
  SPACING,
  STYLES,
  TextInput,
  TitleText,
  Touchable,
} from '#/app/ui/kit/uiKit'
import type {PromoCodeDetails} from '#/core/api/operations/membership'
import {messageOf} from '#/core/api/outcome'
import {setAppliedPromoCode} from '#/core/store/actions/membership'
import {TRY_AGAIN} from '#/core/store/actions/notices'
import {clipboard} from '#/platform/clipboard'
import {OfferPage} from './offerParts'
import {checkCode, isCodeValid} from './promoCodes'
import {TicketPicture} from './promotionPictures'

const BOUNCE_MS = 500

/** The member types or pastes a promo code. An accepted code applies to the next purchase. */
export function EnterCode({navigation}: ScreenProps<'EnterCode'>) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {width} = useWindowDimensions()
  // Code and refusal share one state, so a new text and the end of the refusal arrive in the same
  // render.
  const [{code, isRefused}, setField] = useState({code: '', isRefused: false})
  const enter = useCallback((code: string) => setField({code, isRefused: false}), [])
  // Empties the field whenever the screen gains focus, also on the way back from the success
  // screen. `enter` must stay the same function between renders, or the effect would run again and
  // wipe what is being typed.
  useFocusEffect(useCallback(() => enter(''), [enter]))
  // With 'always' the check starts even when React Query believes the device is offline; otherwise
  // it would be paused and stay pending. `error` lasts until the next `mutate`, so the message
  // outlives the edit that resets `isRefused`.
  const {mutate, isPending, error} = useMutation({mutationFn: checkCode, networkMode: 'always', gcTime: 0})
  const isValid = isCodeValid(code)

  function accept({promo_code: promoCode = '', sub_heading: subHeading, offer_id: offerId, ...rest}: PromoCodeDetails) {
    dispatch(setAppliedPromoCode(promoCode))
    setItemStorage('appliedPromoCode', promoCode)
    navigation.navigate('ApplyCodeSuccess', {...rest, promoCode, subHeading, offerId})
  }

  function apply() {
    // The keyboard's submit key calls this too, and the button's disabled state doesn't stop that.
    if (!isValid || isPending || isRefused) return
    // Neither of the two is called once the member has left the screen.
    mutate(code.trim(), {
      onSuccess({details, isApplied}) {
        if (isApplied) navigation.navigate('CongratulationPayment')
        else if (details) accept(details)
      },
      onError: () => setField(field => ({...field, isRefused: true})),
    })
  }

  async function paste() {
    // Pasted text keeps its case, whereas typed text is put in capitals: 'nope' is typed as
    // 'NOPE', but a pasted 'salam50' is sent as it is. An empty clipboard leaves the field alone.
    const text = await clipboard.getText()
    if (text) enter(text)
  }

  return (
    <OfferPage onClose={() => navigation.goBack()} picture={<TicketPicture size={width / 2} />}>
      <View style={styles.texts}>
        <TitleText size={26} lineHeight={32} textAlign="center">
          {getDico('i_have_promo_code')}
        </TitleText>
        <BodyText textAlign="center">{getDico('enter_code_description')}</BodyText>
      </View>
      <TextInput
        mode="underline"
        accessibilityLabel="promo-code"
        autoCapitalize="characters"
        autoCorrect={false}
        value={code}
        error={isRefused}
        onChangeText={text => enter(text.toUpperCase())}
        onSubmitEditing={apply}
        right={
          <Touchable
            hitSlop={10}
            accessibilityLabel={isValid ? 'clear' : 'paste'}
            onPress={isValid ? () => enter('') : paste}
            style={styles.side}
          >
            {isValid ? <Glyph name="circle-x" size={18} color={STYLES.GRAY_COLOR_2} /> : <Icon name="IconPaste" />}
          </Touchable>
        }
      />
      <ButtonLoading
        textButton={getDico('apply')}
        loading={isPending}
        disabled={!isValid || isRefused}
        onPress={apply}
        style={isRefused && styles.refused}
      />
      {error && (
        <Animated.View
          entering={BounceIn.duration(BOUNCE_MS)}
          exiting={BounceOut.duration(BOUNCE_MS)}
          style={styles.message}
        >
          <Icon name="IconAlert" />
          <SmallText role="alert" color={STYLES.RED_COLOR_1} style={styles.shrink}>
            {getDico(messageOf(error, TRY_AGAIN))}
          </SmallText>
        </Animated.View>
      )}
    </OfferPage>
  )
}

const styles = StyleSheet.create({
  texts: {gap: SPACING.SPACE_8},
  side: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
  refused: {backgroundColor: STYLES.RED_COLOR_2, borderColor: STYLES.RED_COLOR_2},
  message: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING.SPACE_8},
  shrink: {flexShrink: 1},
})
