import {getDico} from '#/app/i18n/getDico'
import {particularsOf} from './particulars'

const NOTICES_PATH = 'legal-notices'
const {site, domain, displayDomain} = particularsOf('velunora')

/** An e-mail address, or a host with or without scheme and path. Punctuation at its end isn't part of it. */
const ADDRESS = /((?:[\w.+-]+@|https?:\/\/)?(?:[\w-]+\.)+[a-z]{2,}\b(?:\/[^\s]*[\w/])?)/

/** Whether a text contains one of Velunora's own legal addresses. */
export const isHaslink = (text?: string) => [site, displayDomain, NOTICES_PATH].some(marker => text?.includes(marker))

/** Splits a text at its addresses. These are at the odd indices. */
export const splitAtAddresses = (text: string) => text.split(ADDRESS)

/** The text to show for an address. In Velunora's terms the address of the legal notices stands for the word "here". */
export function wordsFor(address: string) {
  if (!address.includes(site) || address.includes('@')) return address
  return getDico<string>(address.includes(NOTICES_PATH) ? 'ici' : domain)
}

export function urlOf(address: string) {
  if (address.includes('://')) return address
  return address.includes('@') ? `mailto:${address}` : `https://${address}`
}
