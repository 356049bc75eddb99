import {requestTrackingPermissionsAsync} from 'expo-tracking-transparency'
import {appState} from '../appState'
import {grantOf} from '../grantOf'
import {nextActive} from '../nextActive'
import type {Tracking} from './tracking'

export const tracking: Tracking = {
  async request() {
    let answer = await requestTrackingPermissionsAsync()
    // Under another question, such as the one about notifications at the first start, iOS drops this one unasked.
    while (answer.status === 'undetermined' && appState.current() !== 'active') {
      await nextActive()
      answer = await requestTrackingPermissionsAsync()
    }
    return grantOf(answer)
  },
}
