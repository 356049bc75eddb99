import {Accuracy, getCurrentPositionAsync} from 'expo-location'
import type {Location, Position} from './location'

export const location: Location = {
  getPosition: ({timeout, highAccuracy}) =>
    new Promise<Position>((resolve, reject) => {
      const timer = setTimeout(() => reject(new Error('The place was not found in time')), timeout)
      // By default, Android covers the app with a dialog at each request while the location is switched off.
      const options = {mayShowUserSettingsDialog: false}
      getCurrentPositionAsync({...options, accuracy: highAccuracy ? Accuracy.High : Accuracy.Balanced})
        .then(resolve, reject)
        .finally(() => clearTimeout(timer))
    }),
}
