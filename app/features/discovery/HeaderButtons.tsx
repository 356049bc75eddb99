import {usePhotoGate} from '#/app/features/invitations/viewer'
import {useAppSelector, useDispatch} from '#/app/hooks/appHooks'
import {selectBoostsLeft, selectIsBoosted, selectMayBuyBoost} from '#/app/ui/boost/boostRules'
import {AnimatedRocket, NotificationBell, Row} from '#/app/ui/kit/uiKit'
import {showBuyBoostModal} from '#/core/store/actions/membership'

/** The rocket and the bell, on the right side of the headers of the discovery tab and the feed. */
export function HeaderButtons() {
  const dispatch = useDispatch()
  const withPhoto = usePhotoGate()
  const isBoost = useAppSelector(selectIsBoosted)
  const mayBuy = useAppSelector(selectMayBuyBoost)
  // Not while the own profile loads: then the rocket would be dim for a moment at every start.
  const isDim = useAppSelector(selectBoostsLeft) > 0 && !isBoost
  const offerBoost = withPhoto(() => dispatch(showBuyBoostModal()))
  return (
    <Row>
      <AnimatedRocket isBoost={isBoost} disabled={!mayBuy} isDim={isDim} showBoost={offerBoost} />
      <NotificationBell />
    </Row>
  )
}
