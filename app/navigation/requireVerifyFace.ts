import {NavigationService} from './NavigationService'

/** Opens the face check. A second press doesn't open it twice. */
export function requireVerifyFace() {
  if (NavigationService.getCurrentScreen() !== 'VerificationLiveness') NavigationService.push('VerificationLiveness')
}
