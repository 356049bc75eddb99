import {turns} from '#/platform/turns'
import {clientStorage} from './clientConfiguration'
import {LOWEST_SCORE, MAXIMUM_VISITED} from './constants'
import {elapsed} from './elapsed'

const WINDOW_MS = 24 * 60 * 60 * 1000

const isLow = (score: string) => Number(score) * 100 < LOWEST_SCORE

function readVisits(stored: string | null): string[] {
  try {
    const visits = JSON.parse(stored || '[]')
    return Array.isArray(visits) ? visits : []
  } catch {
    return []
  }
}

const keepVisits = (visits: string[]) => clientStorage().setItem('visitedProfiles', JSON.stringify(visits))

/** Starts a new period of 24 hours if the last one is over. Returns whether it did. */
async function renewWindow() {
  const start = await clientStorage().getItem('lastLogin24')
  if (start && elapsed(Number(start)) < WINDOW_MS) return false
  await clientStorage().setItem('lastLogin24', String(Date.now()))
  return true
}

const inTurn = turns()

/**
 * Each step reads the visits and writes them back, so two at once would lose one. If the storage fails, the result is
 * `otherwise`, so that a profile can still be opened.
 */
const visitStep = <T>(step: () => Promise<T>, otherwise: T) => inTurn(step).catch(() => otherwise)

/** Whether the member has reached today's limit of profiles, which depends on how complete their own profile is. */
export const isLimitVisit = () =>
  visitStep(async () => {
    const score = await clientStorage().getItem('profileScore')
    const stored = await clientStorage().getItem('visitedProfiles')
    if (!score || !stored) return false
    if (await renewWindow()) {
      await keepVisits([])
      return false
    }
    return isLow(score) && readVisits(stored).length >= MAXIMUM_VISITED
  }, false)

/** Counts a visit to a profile. */
export const updateVisit = (uuid: number | string) =>
  visitStep(async () => {
    const score = await clientStorage().getItem('profileScore')
    if (!score || !isLow(score)) return keepVisits([])
    const stored = await clientStorage().getItem('visitedProfiles')
    const visits = (await renewWindow()) ? [] : readVisits(stored)
    if (!visits.includes(String(uuid))) await keepVisits([...visits, String(uuid)])
  }, undefined)
