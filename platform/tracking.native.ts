/*
 * Asks for the tracking permission and has `grantOf` turn the system's answer into the app's own.
 */
import {requestTrackingPermissionsAsync} from 'expo-tracking-transparency'
import {grantOf} from './grantOf'
import type {Tracking} from './tracking'

export const tracking: Tracking = {request: async () => grantOf(await requestTrackingPermissionsAsync())}
