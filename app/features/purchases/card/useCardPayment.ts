import {useNavigation, usePreventRemove} from '@react-navigation/native'
import {useEffect, useRef, useState} from 'react'
import {getItemStorage, LogService, selectIsMan} from '#/app/helpers/appUtils'
import {useAfter, useAppStore, useRequestOutcome} from '#/app/hooks/appHooks'
import type {Navigation} from '#/app/navigation/appNavigation'
import {getMyProfile} from '#/core/store/actions/myProfile'
import {displaySuccess} from '#/core/store/actions/notices'
import {renewToken} from '#/core/store/actions/session'
import {forgetPromoCode} from '../promotions/promoCodes'
import {cardCheckout} from './cardCheckout'
import {type CardItem, type CardProblem, isPass} from './cardRules'
import {setUpProvider} from './openPayments'

const CONGRATULATE_AFTER_MS = 3000
/** How long the end of a payment waits for the token's renewal, which may be slow or fail. */
const RENEWAL_LIMIT_MS = 5000

/** After a confirmed payment of this screen: loads the new rights, notifies the member and closes the screen. */
function useEndOfPayment(item: CardItem, isFree: boolean) {
  const {dispatch, getState} = useAppStore()
  const navigation = useNavigation<Navigation>()
  const after = useAfter()
  const [isOver, setOver] = useState(false)

  const end = () => setOver(true)
  const renew = useRequestOutcome('renewToken', {onSuccess: end, onFailure: end})

  useEffect(() => {
    if (!isOver) return
    const leave = () => navigation.isFocused() && navigation.goBack()
    const congratulates = isPass(item) && !getState().currentCall.data?.call
    if (congratulates) return after(CONGRATULATE_AFTER_MS, () => navigation.replace('CongratulationPayment'))
    if (isPass(item) && !isFree) dispatch(displaySuccess('payment_success'))
    getItemStorage('uuid').then(uuid => uuid && dispatch(getMyProfile(Number(uuid))))
    // The call screen may be on top. It stays, and this screen closes when the member returns to it.
    if (navigation.isFocused()) navigation.goBack()
    else return navigation.addListener('focus', leave)
  }, [isOver, item, isFree, navigation, after, dispatch, getState])

  return () => {
    if (isFree || !isPass(item)) dispatch(displaySuccess('payment_success'))
    if (isPass(item)) forgetPromoCode(dispatch)
    renew(renewToken())
    after(RENEWAL_LIMIT_MS, end)
  }
}

async function reportSale({id, price = 0, currency = ''}: CardItem, isForMan: boolean) {
  await LogService.sendLogPaymentSucessEvent()
  await LogService.sendSubscriptionEventAdjust({price, currency, sku: String(id), credit: true}, isForMan)
}

/** The state of the card form, from the provider's set-up to the payment. */
export function useCardPayment(item: CardItem, country: string) {
  const store = useAppStore()
  const [checkout] = useState(() => cardCheckout(store, item))
  const [provider, setProvider] = useState<'starting' | 'ready' | 'failed'>('starting')
  const [isPrepared, setPrepared] = useState(false)
  const [stage, setStage] = useState<'idle' | 'confirming' | 'paid'>('idle')
  const [problem, setProblem] = useState<CardProblem>()
  const isComplete = useRef(false)
  const end = useEndOfPayment(item, checkout.isFree)

  useEffect(() => {
    setUpProvider().then(
      () => setProvider('ready'),
      () => setProvider('failed'),
    )
    checkout.open().then(() => setPrepared(true))
    return checkout.close
  }, [checkout])

  // A member who left now wouldn't see the outcome, and might pay again. A reset is a sign-out, which is never blocked.
  const navigation = useNavigation()
  usePreventRemove(stage === 'confirming', ({data: {action}}) => {
    if (action.type === 'RESET') navigation.dispatch(action)
  })

  async function pay() {
    if (stage !== 'idle') return
    if (!isComplete.current) return setProblem({key: 'card_details_incomplete'})
    setStage('confirming')
    setProblem(undefined)
    const outcome = await checkout.pay(country)
    setProblem(outcome.problem)
    setStage(outcome.problem ? 'idle' : 'paid')
    if (outcome.isDeclined) LogService.sendLogPaymentErrorEvent()
    if (outcome.problem) return
    end()
    if (!checkout.isFree) reportSale(item, selectIsMan(store.getState()))
  }

  function onCardChange(isNowComplete: boolean) {
    isComplete.current = isNowComplete
    setProblem(undefined)
  }

  return {provider, isPrepared, isBusy: stage !== 'idle', problem, onCardChange, pay}
}
