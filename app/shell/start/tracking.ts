import {LogService} from '#/app/config/LogService'
import {device} from '#/platform/device'
import {tracking} from '#/platform/vendors/tracking'

let answer: Promise<boolean> | undefined

async function ask() {
  const grant = await tracking.request().catch(() => 'denied')
  return grant === 'granted' || grant === 'limited'
}

/** Whether other companies may hear of the member. iPhones ask once and keep the answer; Android has no such question. */
export function isTrackingAllowed() {
  answer ??= device.os === 'ios' ? ask() : Promise.resolve(true)
  return answer
}

export async function requestATT() {
  if (device.os === 'ios') LogService.userTracking(await isTrackingAllowed())
}
