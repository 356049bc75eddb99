import {requestTrackingPermissionsAsync} from 'expo-tracking-transparency'
import {appState} from '../appState'
import {grantOf} from '../grantOf'
import {nextActive} from '../nextActive'
import type {Tracking} from './tracking'

export const tracking: Tracking = {
  async request() {
    let answer = await requestTrackingPermissionsAsync()
    // While another question is open, such as the one about notifications at the first start, iOS drops this one.
    while (answer.status === 'undetermined' && appState.current() !== 'active') {
      await nextActive()
      answer = await requestTrackingPermissionsAsync()
    }
    return grantOf(answer)
  },
}
