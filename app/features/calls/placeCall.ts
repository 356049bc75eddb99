import {tryWithPermission} from '#/app/helpers/appUtils'
import {NavigationService} from '#/app/navigation/appNavigation'
import type {MemberFields} from '#/core/model/member'
import {permissions} from '#/platform/permissions'
import {askForEarbuds} from './askForEarbuds'
import type {CallStore} from './media/line'
import type {CallRouteParams} from './routes'

/** A member who has refused the microphone is led to the settings, where it can be allowed. */
export const withMicrophone = (run: () => void) =>
  tryWithPermission(
    'microphone',
    () => askForEarbuds().then(run),
    () => permissions.openSettings().catch(() => {}),
  )

export type Callee = Pick<CallRouteParams, 'toId' | 'name' | 'photo'>

export const calleeOf = ({uuid, name, primaryPhoto, thumbnail}: MemberFields): Callee => ({
  toId: uuid,
  name,
  photo: primaryPhoto?.url || thumbnail || undefined,
})

/** Opens the call screen, unless another call is in progress. */
export function placeCall(store: CallStore, callee: Callee) {
  if (callee.toId && !store.getState().currentCall.data?.call) NavigationService.navigate('Call', callee)
}
