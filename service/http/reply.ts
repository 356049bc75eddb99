/** The body of a read: its sections under `CONTENT`. */
export const content = (sections: Record<string, unknown>) => ({CONTENT: sections})

/** The body of a write: a dictionary key that the client shows, with whatever else the client reads beside it. */
export const done = (message: string, more: Record<string, unknown> = {}) => ({success: {message, ...more}})

/** Thrown anywhere below an endpoint; the member sees the dictionary key. */
export class Refusal extends Error {
  constructor(
    readonly key: string,
    readonly status = 400,
    /** For the service's console: what the client did wrong. */
    readonly reason = '',
  ) {
    super(reason || key)
  }
}

/** For what no correct client does: it asks for what is not there, or in a way that is never right. */
export const misuse = (reason: string, status = 400) => new Refusal('error_invalid_resources_received', status, reason)

/** The record that a JSON text holds; anything else is refused. */
export function objectIn(text: string): Record<string, unknown> {
  try {
    const value = JSON.parse(text)
    if (typeof value === 'object' && value !== null) return value
  } catch {}
  throw misuse(`no JSON object: ${text.slice(0, 80)}`)
}
