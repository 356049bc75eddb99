import {screen} from '@testing-library/react'
import {DisplayMessageTypes} from '#/core/store/actions/notices'
import type {EndpointName, Service} from '#/service'
import type {Fault} from '#/service/http/faults'
import {allowTrouble, type openApp, until} from './renderInApp'

type App = Pick<Awaited<ReturnType<typeof openApp>>, 'actions' | 'service' | 'atRest'>

/** The ways in which the service fails without giving a reason. */
export const OUTAGES: [name: string, fault: Fault][] = [
  ['an error 500', {status: 500}],
  ['no reply', {drop: 'request'}],
  ['a nonsense body', {body: {nonsense: true}}],
  ['an HTML page', {status: 200, page: '<html>Maintenance</html>'}],
]

export function breakDown(service: Service, endpoints: readonly EndpointName[], fault: Fault) {
  // jsdom reports a line that was cut.
  if (fault.drop) allowTrouble(/socket hang up|ECONNRESET/)
  for (const endpoint of endpoints) service.failAlways(endpoint, fault)
}

/** The member tries the same thing in each outage, and is told each time. The service is well again afterwards. */
export async function isToldInEachOutage(
  app: App,
  endpoints: readonly EndpointName[],
  attempt: () => unknown,
  outages = OUTAGES,
) {
  for (const [, fault] of outages) {
    const from = app.actions.length
    breakDown(app.service, endpoints, fault)
    await attempt()
    await until(() => app.actions.slice(from).some(({type}) => type === DisplayMessageTypes.SHOW_ERROR_MESSAGE))
    await screen.findAllByText(/réessaye[rz]|erreur/i)
    await app.atRest()
    app.service.recover()
  }
}
