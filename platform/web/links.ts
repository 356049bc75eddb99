import {listeners, type Unsubscribe} from '../listeners'
import {openingOf} from '../openingOf'
import {openOnce} from '../openOnce'
import {note, simulate} from '../simulation'

export interface Links {
  /** The link that started the app. */
  getInitialUrl(): Promise<string | null>
  /** Links that arrive while the app runs. */
  onUrl(hear: (url: string) => void): Unsubscribe
  canOpen(url: string): Promise<boolean>
  /** Hands the address to the browser, or to the app that it belongs to. Rejects when nothing opens. */
  open(url: string): Promise<void>
}

const PAGES = ['http:', 'https:']
const OTHER_APPS = ['mailto:', 'tel:', 'sms:']

const arrivals = listeners<[string]>()
const opening = openingOf<string>('links')
const opened: string[] = []

const schemeOf = (url: string) => (URL.canParse(url) ? new URL(url).protocol : '')

export const links: Links = {
  getInitialUrl: opening.get,
  onUrl: arrivals.add,
  canOpen: async url => [...PAGES, ...OTHER_APPS].includes(schemeOf(url)),
  open: openOnce(async (url: string) => {
    if (!(await links.canOpen(url))) throw new Error('Nothing here opens such a link')
    note(opened, url)
    if (typeof window === 'undefined') return
    if (OTHER_APPS.includes(schemeOf(url))) window.location.assign(url)
    else openPage(url)
  }, undefined),
}

/** Opens a page that can't reach back into this one. */
export function openPage(url: string, features?: string): Window {
  const page = window.open(url, '_blank', features)
  if (!page) throw new Error('The browser let no page open')
  page.opener = null
  return page
}

export const controls = simulate('links', {
  arrives: arrivals.tell,
  startsApp: opening.startsApp,
  opened,
})
