import {deviceState, simulate} from './simulation'

/** "bluetooth" is for earbuds in a call: Android asks for it since its version 12, iPhones never do. */
export type Permission = 'location' | 'camera' | 'photos' | 'microphone' | 'bluetooth' | 'storage' | 'notifications'

/** "limited" grants a part of what was asked for. After "denied" the app may ask (again), after "blocked" it can't. */
export type Grant = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable'

export interface Permissions {
  check(permission: Permission): Promise<Grant>
  /** Asks the member, if the system still lets the app ask. */
  request(permission: Permission): Promise<Grant>
  /** The system's page for this app, where a member can take back a refusal. */
  openSettings(): Promise<void>
}

const posed = deviceState<Partial<Record<Permission, Grant>>>('permissions', {})
const answers = deviceState<Partial<Record<Permission, Grant>>>('permissions.answers', {})

/** The browser asks for the microphone and the location. The other permissions are simulated. */
const GUARDED: Partial<Record<Permission, {name: string; ask(): Promise<unknown>}>> = {
  location: {
    name: 'geolocation',
    ask: () => new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject)),
  },
  microphone: {
    name: 'microphone',
    async ask() {
      const stream = await navigator.mediaDevices.getUserMedia({audio: true})
      for (const track of stream.getTracks()) track.stop()
    },
  },
}

const GRANTS: Record<PermissionState, Grant> = {granted: 'granted', prompt: 'denied', denied: 'blocked'}

async function check(permission: Permission): Promise<Grant> {
  const grant = posed.get()[permission]
  if (grant) return grant
  const guarded = GUARDED[permission]
  if (!guarded || typeof document === 'undefined') return 'granted'
  try {
    return GRANTS[(await navigator.permissions.query({name: guarded.name as PermissionName})).state]
  } catch {
    return 'denied' // This browser doesn't report the permission in advance.
  }
}

async function askInBrowser(permission: Permission): Promise<Grant> {
  try {
    await GUARDED[permission]?.ask()
    return 'granted'
  } catch {
    // The request also fails when the location or the microphone is unavailable. Only the permission matters here.
    return (await check(permission)) === 'granted' ? 'granted' : 'blocked'
  }
}

async function request(permission: Permission): Promise<Grant> {
  const grant = await check(permission)
  if (grant !== 'denied') return grant
  const answer = answers.get()[permission] ?? (await askInBrowser(permission))
  if (posed.get()[permission]) posed.set({...posed.get(), [permission]: answer})
  return answer
}

export const permissions: Permissions = {
  check,
  request,
  // A browser keeps these settings beside the address and lets no page open them.
  async openSettings() {},
}

export const controls = simulate('permissions', {
  /** What the system says from now on, without asking the member. */
  are(permission: Permission, grant: Grant) {
    posed.set({...posed.get(), [permission]: grant})
  },
  /** The member wasn't asked yet, and will give this answer. */
  willAnswer(permission: Permission, answer: Grant) {
    answers.set({...answers.get(), [permission]: answer})
    posed.set({...posed.get(), [permission]: 'denied'})
  },
})
