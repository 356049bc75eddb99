import {delay} from '#/app/helpers/appUtils'

const PAUSE_MS = 1000

/**
 * The answer of the service, which may be out of reach for only a moment: then it is asked once more. Undefined if there
 * is no answer.
 */
export async function askTwice<Answer>(ask: () => Promise<Answer | undefined>) {
  const answer = await ask().catch(() => undefined)
  if (answer !== undefined) return answer
  await delay(PAUSE_MS)
  return ask().catch(() => undefined)
}
