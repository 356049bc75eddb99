/*
 * Simulates analytics in memory. Events and screens go through `note` into lists, the member's id,
 * properties and consent are kept in one object, and `controls` exposes the same lists and object,
 * so they are changed in place and never replaced.
 */
import {note, simulate} from '../simulation'

type Consent = Record<'analytics_storage' | 'ad_storage' | 'ad_user_data' | 'ad_personalization', boolean>

/** What members do in the app, counted for its makers. Never fails. */
export interface Analytics {
  logEvent(name: string, parameters?: object): Promise<void>
  logScreenView(screen: {screen_name: string; screen_class: string}): Promise<void>
  setUserId(id: string | null): Promise<void>
  setUserProperties(properties: Record<string, string | null>): Promise<void>
  setConsent(consent: Partial<Consent>): Promise<void>
  /** Forgets the member. */
  reset(): Promise<void>
}

const events: {name: string; parameters?: object}[] = []
const screens: {screen_name: string; screen_class: string}[] = []
const member = {
  id: null as string | null,
  properties: {} as Record<string, string | null>,
  consent: {} as Partial<Consent>,
}

export const analytics: Analytics = {
  logEvent: async (name, parameters) => note(events, {name, parameters}),
  logScreenView: async screen => note(screens, screen),
  async setUserId(id) {
    member.id = id
  },
  // Merges: properties that are not named keep their value, and null is stored as a value instead
  // of removing the key.
  async setUserProperties(properties) {
    Object.assign(member.properties, properties)
  },
  async setConsent(consent) {
    Object.assign(member.consent, consent)
  },
  // Consent is left as it was; only the id and the properties are cleared. Assigning into `member`
  // keeps the reference that `controls` holds valid.
  async reset() {
    Object.assign(member, {id: null, properties: {}})
  },
}

export const controls = simulate('analytics', {events, screens, member})
