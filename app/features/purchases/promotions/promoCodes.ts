import type {Dispatch} from 'redux'
import {getItemStorage, removeItemStorage} from '#/app/helpers/appUtils'
import type {PromoCodeDetails} from '#/core/api/operations/membership'
import {isVerdict, RequestFailure} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {setAppliedPromoCode} from '#/core/store/actions/membership'
import {askTwice} from '../askTwice'
import {storeCountry} from '../billing/storeCatalogue'

/** What an accepted code offers. */
export interface CodeOffer extends Pick<PromoCodeDetails, 'benefits' | 'heading' | 'policy' | 'confirm'> {
  subHeading?: string
  promoCode?: string
  offerId?: PromoCodeDetails['offer_id']
}

const LONGEST_CODE = 500

export const isCodeValid = (code: string) => code.length <= LONGEST_CODE && code.trim() !== ''

async function ask(entry: {code: string; confirm?: CodeOffer['confirm']}) {
  const store_country = await storeCountry()
  const reply = await VelunoraClient.getInstance().checkPromoCode({...entry, store_country})
  if (!reply || !(entry.confirm || reply.details)) throw new RequestFailure('The reply says nothing about the code')
  return reply
}

/** Identifies the member's current pass; '' without one. */
async function currentPass() {
  const {id, date_start} = await VelunoraClient.getInstance().getMySubscription()
  return id ? `${id} ${date_start}` : ''
}

/** The last code that was sent to be applied and whose result is unknown, with the pass that the member had before. */
let unsettled: {code: string; member: unknown; before: string} | undefined

const isUnsettled = (code: string, member: unknown) =>
  unsettled?.code.toUpperCase() === code.toUpperCase() && unsettled.member === member

/** Whether the code has given the member a pass after all; undefined if the service can't be reached. */
async function hasBeenApplied() {
  const pass = await askTwice(currentPass)
  return pass === undefined ? undefined : Boolean(pass) && pass !== unsettled?.before
}

/**
 * Checks the code that the member has typed. `isApplied`: an earlier attempt has already applied it, but its answer was
 * lost.
 */
export async function checkCode(code: string) {
  const member = await getItemStorage('uuid')
  try {
    return {...(await ask({code})), isApplied: false}
  } catch (refusal) {
    if (!isUnsettled(code, member) || !(await hasBeenApplied())) throw refusal
    unsettled = undefined
    return {details: undefined, isApplied: true}
  }
}

/**
 * Has the service apply a code. The service does so only once, and calls a used code invalid. After a failure the
 * member's pass therefore shows whether the code has been applied.
 */
export async function applyCode(entry: {code: string; confirm: CodeOffer['confirm']}) {
  const {code} = entry
  const member = await getItemStorage('uuid')
  if (!isUnsettled(code, member)) {
    unsettled = {code, member, before: await currentPass()}
  }
  try {
    await ask(entry)
  } catch (refusal) {
    const isApplied = await hasBeenApplied()
    if (isApplied === false && isVerdict(refusal)) unsettled = undefined
    if (!isApplied) throw refusal
  }
  unsettled = undefined
}

/**
 * Call it once the member has a new pass, so that the code isn't sent with another purchase. A code whose result is
 * unknown is forgotten too: from now on a new pass doesn't prove that it has been applied.
 */
export function forgetPromoCode(dispatch: Dispatch) {
  unsettled = undefined
  removeItemStorage('appliedPromoCode')
  dispatch(setAppliedPromoCode(''))
}

/** The pieces of a policy line: texts, and between them the names of marks such as `<cgu_link>`. */
export const policyPieces = (policy: string) => policy.split(/<([^>]+)>/).filter(Boolean)
