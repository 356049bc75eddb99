import {route} from '#/app/navigation/routes'
import {placeholder, type Unsettled} from '#/app/ui/kit/layouts/PlaceholderScreen'
import type {CardPaymentParams} from './card/cardRules'

export const purchaseRoutes = {
  Subscription: route<Unsettled>('Main', placeholder, {animation: 'slide_from_bottom'}),
  Offer3DaysFree: route<Unsettled>('Main', placeholder, {animation: 'slide_from_bottom'}),
  ChoosePlanSubscription: route<Unsettled>('Main', placeholder),
  PromoSubscription: route<Unsettled>('Main', placeholder),
  SalePromo: route<Unsettled>('Main', placeholder),
  EnterCode: route<Unsettled>(['Main', 'RegisterInfo'], placeholder),
  ApplyCodeSuccess: route<Unsettled>(['Main', 'RegisterInfo'], placeholder),
  CardPayment: route<CardPaymentParams>(
    ['Main', 'RegisterInfo'],
    () => require('./card/CardPaymentScreen').CardPaymentScreen,
  ),
  CongratulationPayment: route(
    ['Main', 'RegisterInfo'],
    () => require('./congratulation/CongratulationPaymentScreen').CongratulationPaymentScreen,
    {gestureEnabled: false},
  ),
}
