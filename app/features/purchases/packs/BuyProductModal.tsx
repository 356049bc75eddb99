/*
 * Shows a bottom sheet for one product group and carries a press on its button through to the
 * store. The packs come from the Redux state, are sorted, and the top one counts as chosen until
 * the member picks another. Each opening resets the choice and the press lock, and loads the
 * catalogue if nothing is there or on its way. The buying path differs by platform: Android closes
 * the sheet before the purchase, other systems close it only after an order. The sheet also closes
 * itself when card products turn up in the state.
 */
import {type ComponentProps, type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, type TextKey} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch, useIsShort} from '#/app/hooks/appHooks'
import {useAppServices, useTurn} from '#/app/navigation/appNavigation'
import {
  BodyText,
  BottomModal,
  ButtonLoading,
  FadingScrollView,
  FailedState,
  LegalTextProduction,
  LoadingMaterialIndicator,
  Rescue,
  SPACING,
  STYLES,
  TitleText,
} from '#/app/ui/kit/uiKit'
import {hurry} from '#/core/api/requestQueue'
import {getAllProductions, type IapProductCatalogue} from '#/core/store/actions/purchases'
import {device} from '#/platform/device'
import {useStorePurchase} from '../billing/useStorePurchase'
import {PackRow} from './PackRow'
import {sortPacks} from './packRules'

export interface PackModalProps {
  visible: boolean
  onDismiss: () => void
}

interface BuyProductModalProps extends PackModalProps {
  /**
   * Picks the list inside `state.iapProduct.data`; `type` below only reaches the legal text, so
   * the two have to be kept in step by the caller.
   */
  group: keyof IapProductCatalogue
  type: ComponentProps<typeof LegalTextProduction>['nameProduction']
  title: string
  subtitle: string
  headIcon: ReactNode
  btnText?: TextKey
  /** True while the member still has some, and can't buy more. */
  disabled: boolean
  showUnitPrice?: boolean
}

function Header({title, subtitle, headIcon}: Pick<BuyProductModalProps, 'title' | 'subtitle' | 'headIcon'>) {
  const isShort = useIsShort()
  return (
    <View style={[styles.header, isShort && styles.low]}>
      {!isShort && <View style={styles.icon}>{headIcon}</View>}
      <TitleText textAlign="center">{title}</TitleText>
      <BodyText textAlign="center" size={15} lineHeight={22}>
        {subtitle}
      </BodyText>
    </View>
  )
}

/** A sheet with the packs of one kind. The member chooses one and buys it in the store. */
export function BuyProductModal(props: BuyProductModalProps) {
  const {visible, onDismiss, group, btnText = 'continue', showUnitPrice = true} = props
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const {onPressCheckPayFunction} = useAppServices()
  const {buy, isBuying} = useStorePurchase({isForPacks: true})
  const packs = useAppSelector(state => state.iapProduct.data?.[group])
  // Either flag counts as loading. While one is set, opening the sheet sends no second request and
  // the button stays disabled, even if older rows are on screen.
  const isLoading = useAppSelector(state => state.allProductions.isFetching || state.iapProduct.isFetching)
  const goesToCard = useAppSelector(state => Boolean(state.stripePaymentAlternativeBilling.products))
  // The order matters beyond looks: place 0 gets the tag and is the default choice.
  const rows = useMemo(() => sortPacks(packs), [packs])
  const [chosenId, choose] = useState('')
  // An id that is not in the list falls back to the top row, so `selected` is undefined only when
  // there are no rows.
  const selected = rows.find(({id}) => id === chosenId) ?? rows[0]
  // A ref changes at once, whereas state would still hold its old value for a second press that
  // comes before the next render.
  const isPressed = useRef(false)

  const load = () => dispatch(getAllProductions())
  // An effect event reads the current `isLoading` and `rows` without being a dependency. As
  // dependencies they would rerun the effect when loading ends, and wipe the member's choice.
  const onOpen = useEffectEvent(() => {
    isPressed.current = false
    choose('')
    if (!isLoading && !rows.length) load()
  })
  // What `hurry` returns becomes the effect's cleanup, so it runs when the sheet is hidden or
  // unmounted.
  useEffect(() => {
    if (!visible) return
    onOpen()
    return hurry(getAllProductions().type)
  }, [visible])
  useEffect(() => {
    if (visible && goesToCard) onDismiss()
  }, [visible, goesToCard, onDismiss])

  // On Android the lock stays on after the press and is released by the next opening. Elsewhere a
  // status other than `ordered` releases it, so the member can try again in the same sheet.
  async function onBuy() {
    if (!selected || isPressed.current) return
    isPressed.current = true
    // Keeps the pack of this render, so a later reset of the choice cannot change what is bought.
    const purchase = () => buy({productId: selected.id, info: selected})
    if (device.os === 'android') {
      // The store's notice may appear first, and must not be covered by this sheet.
      onDismiss()
      onPressCheckPayFunction(selected.id, purchase)
    } else if ((await purchase()).status === 'ordered') onDismiss()
    else isPressed.current = false
  }

  // Rows win over loading, and loading over failure, so a refresh never replaces a visible list
  // with the spinner.
  return (
    <BottomModal visible={useTurn(visible)} onDismiss={onDismiss} showClose showCustomIOSMessage>
      <FadingScrollView showsVerticalScrollIndicator={false} style={styles.scroll}>
        <Header {...props} />
        {rows.length > 0 && (
          <View role="radiogroup" style={styles.rows}>
            {rows.map((pack, place) => (
              <Rescue key={pack.id} of={pack}>
                <PackRow
                  productId={pack.id}
                  name={pack.name}
                  localizedPrice={pack.localizedPrice}
                  unitPrice={showUnitPrice ? pack.localizedUnitPrice : undefined}
                  isSelected={pack === selected}
                  showTag={place === 0}
                  onPress={choose}
                />
              </Rescue>
            ))}
          </View>
        )}
        {!rows.length && isLoading && (
          <View style={styles.waiting}>
            <LoadingMaterialIndicator size={40} color={STYLES.YELLOW_3} />
          </View>
        )}
        {!rows.length && !isLoading && <FailedState onRetry={load} style={styles.failed} />}
      </FadingScrollView>
      <ButtonLoading
        textButton={capitalize(getDico(btnText))}
        textTransform="none"
        accessibilityLabel="buy-pack"
        loading={isBuying}
        disabled={props.disabled || isLoading || !selected}
        onPress={onBuy}
        style={styles.button}
      />
      <LegalTextProduction nameProduction={props.type} />
    </BottomModal>
  )
}

/**
 * `scroll` takes the height of its content but may shrink, which leaves room for the button and
 * legal text below it.
 */
const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  header: {alignItems: 'center', gap: SPACING.SPACE_4, marginBottom: SPACING.SPACE_24},
  low: {marginBottom: SPACING.SPACE_16},
  icon: {marginBottom: SPACING.SPACE_8},
  rows: {gap: SPACING.SPACE_8},
  waiting: {height: 208, alignItems: 'center', justifyContent: 'center'},
  failed: {padding: 0},
  button: {marginTop: SPACING.SPACE_16, paddingHorizontal: SPACING.SPACE_8},
})
