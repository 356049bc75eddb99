import type {ScreenProps, Tab} from '#/app/navigation/routes'
import {AppStack} from './AppStack'

/** Welcome, sign-in and the first steps of a sign-up. */
export const AuthStack = () => <AppStack name="AuthStack" initialRouteName="Home" />

/** Where a new member tells more, once the account stands. */
export const RegisterInfoStack = () => <AppStack name="RegisterInfo" initialRouteName="Congratulation" />

export const OneScreenTab = ({route}: ScreenProps<Tab>) => <AppStack name={route.name} />
