import type {ScreenProps, Tab} from '#/app/navigation/routeTypes'
import {AppStack} from './AppStack'

/** The welcome, the sign-in and the first steps of a sign-up. */
export const AuthStack = () => <AppStack name="AuthStack" initialRouteName="Home" />

/** The questions for a new member, once the account exists. */
export const RegisterInfoStack = () => <AppStack name="RegisterInfo" initialRouteName="Congratulation" />

export const OneScreenTab = ({route}: ScreenProps<Tab>) => <AppStack name={route.name} />
