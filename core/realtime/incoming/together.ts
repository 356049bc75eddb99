import {onePerFacade} from '../line/onePerFacade'

/** In milliseconds. */
const GATHERING = 20

const requests = onePerFacade(() => new Map<string, Promise<unknown>>())

/**
 * Sends a request a moment later. Whoever wants the same `list` until then shares the answer: after a night, the
 * messages of many members arrive at once.
 */
export function together<Reply>(list: string, ask: () => Promise<Reply>) {
  const waiting = requests()
  const shared = waiting.get(list) as Promise<Reply> | undefined
  if (shared) return shared
  const request = new Promise(resolve => setTimeout(resolve, GATHERING)).then(() => {
    waiting.delete(list)
    return ask()
  })
  waiting.set(list, request)
  return request
}
