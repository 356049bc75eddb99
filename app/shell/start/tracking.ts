import {LogService} from '#/app/config/LogService'
import {device} from '#/platform/device'
import {tracking} from '#/platform/vendors/tracking'

let answer: Promise<boolean> | undefined

async function ask() {
  const grant = await tracking.request().catch(() => 'denied')
  return grant === 'granted' || grant === 'limited'
}

/** Whether other companies may receive the member's data. iPhones ask once and keep the answer; Android doesn't ask. */
export function isTrackingAllowed() {
  answer ??= device.os === 'ios' ? ask() : Promise.resolve(true)
  return answer
}

export async function requestATT() {
  if (device.os === 'ios') LogService.userTracking(await isTrackingAllowed())
}
