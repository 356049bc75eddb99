import type {EndpointName} from './endpoint'

/** How the service misbehaves. With only a delay the answer is late but right. */
export interface Fault {
  /** Milliseconds before the service does anything. */
  delay?: number
  /**
   * Cuts the connection before the request takes effect, or after it, so that only the answer is lost. With a reply
   * below, that one arrives in place of the lost answer: a server on the way didn't wait any longer.
   */
  drop?: 'request' | 'answer'
  /** 400 when an error or a message is given, else 500. */
  status?: number
  /** Refuses with the usual envelope, {errors: [{message}]}. */
  error?: string
  /** Refuses with a bare {message}. */
  message?: string
  /** Answers with an HTML page, as a proxy does. */
  page?: string
  /** Answers with this JSON body, whatever the endpoint would have said. */
  body?: unknown
  /** For a held request: it is answered at once, and only the answer waits. So it says nothing of what happens since. */
  isOld?: boolean
}

/** A request that waits until it is released. */
export interface Hold {
  /** Resolves when the request has reached the service. */
  arrived: Promise<void>
  release: () => void
}

/** `leave` resolves when the answer, which is ready by now, may be sent. */
type Met = Fault & {leave?: () => Promise<void> | undefined}

interface Planned {
  fault: Fault
  once: boolean
  wait?: Promise<void>
  onArrival?: () => void
}

export class Faults {
  private readonly planned = new Map<EndpointName, Planned[]>()

  private plan(endpoint: EndpointName, item: Planned) {
    const others = this.planned.get(endpoint) ?? []
    this.planned.set(endpoint, [...others, item])
  }

  next(endpoint: EndpointName, fault: Fault) {
    this.plan(endpoint, {fault, once: true})
  }

  always(endpoint: EndpointName, fault: Fault) {
    this.plan(endpoint, {fault, once: false})
  }

  hold(endpoint: EndpointName, fault: Fault = {}): Hold {
    let release = () => {}
    let onArrival = () => {}
    const wait = new Promise<void>(resolve => {
      release = resolve
    })
    const arrived = new Promise<void>(resolve => {
      onArrival = resolve
    })
    this.plan(endpoint, {fault, once: true, wait, onArrival})
    return {arrived, release}
  }

  clear(endpoint?: EndpointName) {
    if (endpoint) this.planned.delete(endpoint)
    else this.planned.clear()
  }

  /** Returns the fault planned for this request, after its delay. Faults for a single reply come first, in order. */
  async meet(endpoint: EndpointName): Promise<Met | undefined> {
    const plans = this.planned.get(endpoint)
    const item = plans?.find(({once}) => once) ?? plans?.at(-1)
    if (!plans || !item) return undefined
    if (item.once) plans.splice(plans.indexOf(item), 1)
    const hold = () => {
      item.onArrival?.()
      return item.wait
    }
    if (item.fault.isOld) return {...item.fault, leave: hold}
    await hold()
    // A late answer that nobody waits for any more must not keep the process alive.
    if (item.fault.delay) await new Promise(resolve => setTimeout(resolve, item.fault.delay).unref())
    return item.fault
  }
}

/** The reply of a fault that replaces the endpoint's own; undefined when the endpoint should answer. */
export function replyOf({status, error, message, page, body}: Fault): Response | undefined {
  if (page !== undefined) return new Response(page, {status: status ?? 500, headers: {'Content-Type': 'text/html'}})
  const json =
    error !== undefined
      ? {errors: [{message: error}]}
      : message !== undefined
        ? {message}
        : body !== undefined
          ? body
          : null
  if (json !== null) return Response.json(json, {status: status ?? (body === undefined ? 400 : 200)})
  return status === undefined ? undefined : new Response(null, {status})
}
