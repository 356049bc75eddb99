import {DAY} from './ago'

interface KeptSearch {
  by: string
  ago: number
  title: string
  /** As the client saves them. */
  parameters: Record<string, string>
}

/** What the accounts have saved, the latest first. */
export const savedSearches: KeptSearch[] = [
  {
    by: 'karim',
    ago: 2 * DAY,
    title: 'Paris et alentours',
    parameters: {distance: '50', minAge: '26', maxAge: '36', picture: '1'},
  },
  {
    by: 'karim',
    ago: 30 * DAY,
    title: 'Tunis ou Alger, jamais mariée',
    parameters: {origin: '[1,3]', status: '1', minAge: '26', maxAge: '38'},
  },
  {
    by: 'sarah',
    ago: 9 * DAY,
    title: 'À portée de tram',
    parameters: {distance: '25', minAge: '27', maxAge: '38', smoke: '4'},
  },
  {by: 'youssef', ago: 5 * DAY, title: 'En ligne', parameters: {online: '1', minAge: '23', maxAge: '32'}},
]

/**
 * The members that each account has blocked, the latest last. Amina has neither searches nor blocked members, so that
 * the empty lists can be seen too.
 */
export const blocked = [
  {by: 'karim', member: 'nadia', ago: 40 * DAY},
  {by: 'karim', member: 'sonia', ago: 12 * DAY},
  {by: 'sarah', member: 'driss', ago: 3 * DAY + 5},
  {by: 'sarah', member: 'hakim', ago: 3 * DAY},
  {by: 'youssef', member: 'djamila', ago: 6 * DAY},
]
