/*
 * Joins the accounts and the regional lists into one array, accounts first.
 */
import {accounts} from './accounts'
import {benelux} from './benelux'
import {europe} from './europe'
import {france} from './france'
import {maghreb} from './maghreb'
import type {Person} from './person'

export const people: Person[] = [...accounts, ...france, ...benelux, ...maghreb, ...europe]
