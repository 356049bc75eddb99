import {screen} from '@testing-library/react'
import {DisplayMessageTypes} from '#/core/store/actions/notices'
import type {EndpointName, Service} from '#/service'
import type {Fault} from '#/service/http/faults'
import {type App, allowTrouble, until} from './renderInApp'

export const NONSENSE: Fault = {body: {nonsense: true}}

/** The ways in which the service fails without a reason. In the last one it has carried out the request. */
export const OUTAGES: [name: string, fault: Fault][] = [
  ['an error 500', {status: 500}],
  ['a nonsense body', NONSENSE],
  ['an HTML page', {status: 200, page: '<html>Maintenance</html>'}],
  ['no answer', {drop: 'answer'}],
]

/** The same without the nonsense body, for requests that accept any record as a success. */
export const BREAKDOWNS = OUTAGES.map(([, fault]) => fault).filter(fault => fault !== NONSENSE)

/** jsdom reports a dropped connection as an error. */
export const allowCutLine = () => allowTrouble(/socket hang up|ECONNRESET/)

export function breakDown(service: Service, endpoints: readonly EndpointName[], fault: Fault) {
  if (fault.drop) allowCutLine()
  for (const endpoint of endpoints) service.failAlways(endpoint, fault)
}

/**
 * Repeats an attempt in each outage, and checks that the member sees an error each time. The service works again
 * afterwards. If the app would look up whether the request was carried out, `endpoints` must include that look-up.
 */
export async function isToldInEachOutage(
  app: Pick<App, 'actions' | 'service' | 'atRest'>,
  endpoints: readonly EndpointName[],
  attempt: () => unknown,
  outages = OUTAGES,
) {
  for (const [, fault] of outages) {
    const from = app.actions.length
    breakDown(app.service, endpoints, fault)
    await attempt()
    await until(() => app.actions.slice(from).some(({type}) => type === DisplayMessageTypes.SHOW_ERROR_MESSAGE))
    await screen.findAllByText(/réessaye[rz]|erreur|peut-être/i)
    await app.atRest()
    app.service.recover()
  }
}
