import {type Navigator, type RouteName, type RouteParams, tabs} from '#/app/navigation/routeTypes'
import {appScreens} from '#/app/shell/navigation/allRoutes'

const SENT_TO = {email: 'nour@example.org', phone: ''}
const DOT = 'data:image/gif;base64,R0lGODlhAQABAIAAAP///wAAACwAAAAAAQABAAACAkQBADs='

/** These screens close by themselves without a call, a closed service or the answers of a sign-up. */
const NEED_MORE = ['Call', 'Maintenance', 'GoogleApplePage'] as const

type Opened = Exclude<RouteName, (typeof NEED_MORE)[number]>
type OpenedWithParams = {[Name in Opened]: undefined extends RouteParams[Name] ? never : Name}[Opened]

/** Every route that can't be opened without parameters has a line; `other` is the member whom it is about. */
export const paramsFor = (other: {
  uuid: number
  name: string
}): Partial<RouteParams> & Pick<RouteParams, OpenedWithParams> => ({
  CheckSmsCodeForgotPassword: {data: {...SENT_TO, request_id: '1'}},
  ChangeNewPassword: {...SENT_TO, resetToken: '1'},
  EmailDuplicated: {email: SENT_TO.email},
  PreviewPhoto: {data: {name: 'me.gif', uri: DOT}},
  Profile: {uuid: other.uuid},
  Chat: {uuid: other.uuid},
  SendSuperInvitation: {profile: other},
  CallFeedback: {callId: 1, callTime: '04:12', name: other.name},
  Offer3DaysFree: {promoId: 333},
  PromoSubscription: {code: btoa('334')},
  ApplyCodeSuccess: {heading: 'Un mois offert', benefits: ['Invitations illimitées']},
  CardPayment: {
    paymentInfo: {
      id: '213',
      type: 'subs',
      price: 19.99,
      localizedPrice: '19,99 €',
      periodNumber: 1,
      periodicity: 'month',
    },
  },
})

const routes = Object.entries(appScreens)
const needMore: readonly string[] = NEED_MORE
const holders: string[] = routes.flatMap(([, {navigators}]) => navigators)

/** A screen that belongs to several navigators counts for the first. */
const screensOf = (...navigators: Navigator[]) =>
  routes
    .filter(([name]) => !holders.includes(name) && !needMore.includes(name))
    .filter(([, route]) => navigators.includes(route.navigators[0]!))
    .map(([name]) => name as RouteName)

/** Every screen that can be opened by its name, by who gets to see it. */
export const screensFor = {
  visitor: screensOf('AuthStack', 'Root'),
  newcomer: screensOf('RegisterInfo'),
  member: screensOf(...(Object.keys(tabs) as Navigator[]), 'Main'),
}
