import {getDico} from '#/app/i18n/getDico'
import {particularsOf} from './particulars'

const NOTICES_PATH = 'legal-notices'
const {site, domain, displayDomain} = particularsOf('velunora')

/** A mailbox, or a host with or without scheme and path. The sign that ends its sentence is no part of it. */
const ADDRESS = /((?:[\w.+-]+@|https?:\/\/)?(?:[\w-]+\.)+[a-z]{2,}\b(?:\/[^\s]*[\w/])?)/

/** Whether a text holds one of Velunora's own legal addresses. */
export const isHaslink = (text?: string) => [site, displayDomain, NOTICES_PATH].some(marker => text?.includes(marker))

/** The pieces of a text. Every second one is an address. */
export const splitAtAddresses = (text: string) => text.split(ADDRESS)

/** The words that stand for an address. Velunora's terms have the legal notices' address where they mean "here". */
export function wordsFor(address: string) {
  if (!address.includes(site) || address.includes('@')) return address
  return getDico<string>(address.includes(NOTICES_PATH) ? 'ici' : domain)
}

export function urlOf(address: string) {
  if (address.includes('://')) return address
  return address.includes('@') ? `mailto:${address}` : `https://${address}`
}
