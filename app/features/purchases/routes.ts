/*
 * Maps the name of each purchase screen to a route: 'Main', or both 'Main' and 'RegisterInfo',
 * then a function that returns the component, and for some screens animation or gesture options.
 * The type given to route describes the screen's parameters. Where that type includes undefined,
 * the screen has to cope with being opened without any.
 */
import {route} from '#/app/navigation/routeTypes'
import type {CardPaymentParams} from './card/cardRules'
import type {SubscriptionRouteParams} from './plans/planRules'
import type {CodeOffer} from './promotions/promoCodes'

/**
 * Each require stands inside a function, so importing this table doesn't load the screens; a
 * module is evaluated when its function is first called.
 */
export const purchaseRoutes = {
  Subscription: route<SubscriptionRouteParams | undefined>(
    'Main',
    () => require('./plans/SubscriptionScreen').SubscriptionScreen,
    {animation: 'slide_from_bottom', gestureEnabled: false},
  ),
  ChoosePlanSubscription: route<SubscriptionRouteParams | undefined>(
    'Main',
    () => require('./plans/ChoosePlanSubscription').ChoosePlanSubscription,
  ),
  Offer3DaysFree: route<{promoId?: string | number} | undefined>(
    'Main',
    () => require('./promotions/Offer3DaysFree').Offer3DaysFree,
    {animation: 'slide_from_bottom'},
  ),
  /** `code` is the Base64 of the offer's id. */
  PromoSubscription: route<{code?: string} | undefined>(
    'Main',
    () => require('./promotions/PromoSubscription').PromoSubscription,
  ),
  SalePromo: route('Main', () => require('./promotions/SalePromo').SalePromo),
  EnterCode: route(['Main', 'RegisterInfo'], () => require('./promotions/EnterCode').EnterCode),
  ApplyCodeSuccess: route<CodeOffer | undefined>(
    ['Main', 'RegisterInfo'],
    () => require('./promotions/ApplyCodeSuccess').ApplyCodeSuccess,
  ),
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
