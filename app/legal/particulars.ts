/*
 * Collects the names, hosts and mailboxes that fill the slots of a legal text, from the settings
 * of the company and of one brand. The keys returned are the slot names, so renaming one leaves
 * its slots unfilled.
 */
import {settings} from '#/platform/settings'

export type Brand = 'velunora' | 'quorisant'

const capitalised = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** The values for the slots of a brand's legal texts. */
export function particularsOf(brand: Brand) {
  const site = settings.webHosts[brand].PROD
  const domain = site.replace(/^www\./, '')
  return {
    ...settings.company,
    brand: capitalised(brand),
    site,
    domain,
    displayDomain: capitalised(domain),
    contactMail: settings.mailboxes[brand].contact,
    privacyMail: settings.mailboxes[brand].privacy,
    helpCentre: settings.helpCentre[brand],
  }
}
