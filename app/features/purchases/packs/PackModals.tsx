/*
 * Connects four pack sheets to the store state. Each wrapper gives `BuyProductModal` its product
 * group, texts and picture, and works out from the member's state whether buying is blocked.
 * `PackModals` keeps all four mounted and shows each by its own `open` flag, so a sheet opens by
 * an action and closes by the matching hide action. The flags are independent: nothing here closes
 * one sheet when another opens.
 */
import {NAME_PRODUCTONS, selectIsMan, selectIsWoman} from '#/app/helpers/appUtils'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {selectMayBuyBoost} from '#/app/ui/boost/boostRules'
import {
  hideBuyBackModal,
  hideBuyBoostModal,
  hideBuyIncognitoModeModal,
  hideBuySuperInvitationModal,
} from '#/core/store/actions/membership'
import {BuyProductModal, type PackModalProps} from './BuyProductModal'
import {BackPicture, BoostPicture, IncognitoPicture, SuperInvitationPicture} from './packPictures'

const useOwnProfile = () => useAppSelector(state => state.monprofil.monprofil)

/**
 * The selector says whether buying is allowed, so it is negated for `disabled`. Without `btnText`
 * the button falls back to `continue`.
 */
function BoostModal(props: PackModalProps) {
  const {getDico} = useDictionary()
  const mayBuy = useAppSelector(selectMayBuyBoost)
  return (
    <BuyProductModal
      {...props}
      group="boost_profile"
      type={NAME_PRODUCTONS.BOOST_PROFILE}
      title={getDico('boost_my_profile', {time: '24H'})}
      subtitle={`${getDico('your_profile_more_visible', {time: '24h'})}🚀`}
      headIcon={<BoostPicture />}
      disabled={!mayBuy}
    />
  )
}

function BuyBackModal(props: PackModalProps) {
  const {getDico} = useDictionary()
  // A missing count becomes NaN, and NaN > 0 is false, so buying stays possible until a positive
  // count is known. A count of 3, or the text "3", blocks it.
  const {backProfileRemain} = useOwnProfile()
  // The picture shows the other sex: a woman for a man, and a man for everyone else.
  const isForMan = useAppSelector(selectIsMan)
  return (
    <BuyProductModal
      {...props}
      group="back_profile"
      type={NAME_PRODUCTONS.BACK_PROFILE}
      title={getDico('title_1_back_button')}
      subtitle={getDico('unlock_back_button_description')}
      headIcon={<BackPicture shows={isForMan ? 'woman' : 'man'} />}
      btnText="description_3_back_button"
      disabled={Number(backProfileRemain) > 0}
    />
  )
}

function BuySuperInvitationModal(props: PackModalProps) {
  const {getDico} = useDictionary()
  const {superInvitationRemain} = useOwnProfile()
  // Chooses the title and the description together, so that both use the same name for the
  // product. Anyone not selected as a woman gets the second pair.
  const isWoman = useAppSelector(selectIsWoman)
  return (
    <BuyProductModal
      {...props}
      group="super_invitation"
      type={NAME_PRODUCTONS.SUPER_INVITATION}
      title={getDico(isWoman ? 'title_4_super_invitation' : 'title_3_super_invitation')}
      subtitle={getDico(isWoman ? 'des_7_super_invitation' : 'des_4_super_invitation', {number: 5})}
      headIcon={<SuperInvitationPicture />}
      btnText="des_5_super_invitation"
      disabled={Number(superInvitationRemain) > 0}
    />
  )
}

function BuyIncognitoModeModal(props: PackModalProps) {
  const {getDico} = useDictionary()
  // A member who can already edit incognito mode has nothing to buy. This sheet also hides the
  // unit price.
  const {canEditIncognito} = useOwnProfile()
  return (
    <BuyProductModal
      {...props}
      group="incognito"
      type={NAME_PRODUCTONS.INCOGNITO_MODE}
      title={getDico('title_2_incognito_mode')}
      subtitle={getDico('description_6_incognito_mode')}
      headIcon={<IncognitoPicture />}
      btnText="description_3_incognito_mode"
      showUnitPrice={false}
      disabled={Boolean(canEditIncognito)}
    />
  )
}

/** The sheets that sell packs. Any screen opens one by its action, such as `showBuyBoostModal`. */
export function PackModals() {
  // The `onDismiss` arrows are new on every render, so the effect in `BuyProductModal` that
  // depends on them reruns; it still acts only when the sheet is visible and card products exist.
  const dispatch = useDispatch()
  const boost = useAppSelector(state => state.buyBoostModal.open)
  const back = useAppSelector(state => state.buyBackModal.open)
  const superInvitation = useAppSelector(state => state.buySuperInvitationModal.open)
  const incognito = useAppSelector(state => state.buyIncognitoModeModal.open)
  return (
    <>
      <BoostModal visible={boost} onDismiss={() => dispatch(hideBuyBoostModal())} />
      <BuyBackModal visible={back} onDismiss={() => dispatch(hideBuyBackModal())} />
      <BuySuperInvitationModal visible={superInvitation} onDismiss={() => dispatch(hideBuySuperInvitationModal())} />
      <BuyIncognitoModeModal visible={incognito} onDismiss={() => dispatch(hideBuyIncognitoModeModal())} />
    </>
  )
}
