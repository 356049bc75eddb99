import type {Dispatch} from 'redux'
import {removeItemStorage} from '#/app/config/appUtils'
import type {PromoCodeDetails} from '#/core/api/operations/cardPayments'
import {type Failure, isFailure, messageOf} from '#/core/api/outcome'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {TRY_AGAIN} from '#/core/store/actions/notices'
import {setAppliedPromoCode} from '#/core/store/actions/purchases'
import {storeCountry} from '../billing/storeCatalogue'

/** What an accepted code stands for. */
export interface CodeOffer extends Pick<PromoCodeDetails, 'benefits' | 'heading' | 'policy' | 'confirm'> {
  subHeading?: string
  promoCode?: string
  offerId?: PromoCodeDetails['offer_id']
}

const LONGEST_CODE = 500

export const isCodeValid = (code: string) => code.length <= LONGEST_CODE && code.trim() !== ''

/** Codes are refused with a bare message, or with the service's usual list of errors. */
function refusalOf(failure: unknown) {
  const body = (failure as Partial<Failure> | undefined)?.response?.data as {message?: unknown} | undefined
  return new Error(typeof body?.message === 'string' && body.message ? body.message : messageOf(failure, TRY_AGAIN))
}

/** Asks the service about a code, or with `confirm` has it applied. Rejects with a message for the member. */
export async function checkCode(entry: {code: string; confirm?: CodeOffer['confirm']}) {
  const store_country = await storeCountry()
  const reply = await VelunoraClient.getInstance()
    .checkPromoCode({...entry, store_country})
    .catch(failure => Promise.reject(refusalOf(failure)))
  if (isFailure(reply) || !(entry.confirm || reply.details)) throw refusalOf(reply)
  return reply
}

/** The code has been used, and goes with no other purchase. */
export function forgetPromoCode(dispatch: Dispatch) {
  removeItemStorage('appliedPromoCode')
  dispatch(setAppliedPromoCode(''))
}

/** The pieces of a policy line: texts, and between them the names of marks such as `<cgu_link>`. */
export const policyPieces = (policy: string) => policy.split(/<([^>]+)>/).filter(Boolean)
