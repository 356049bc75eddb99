import type {Grant} from '../permissions'
import {deviceState, simulate} from '../simulation'

/** iOS: asks the member whether the app may follow them into other companies' apps. */
export interface Tracking {
  request(): Promise<Grant>
}

const answer = deviceState<Grant>('tracking', 'granted')

export const tracking: Tracking = {request: async () => answer.get()}

export const controls = simulate('tracking', {willAnswer: answer.set})
