import {NavigationService} from './NavigationService'

/** Asks the member to prove that the face is theirs. A second press opens no second screen. */
export function requireVerifyFace() {
  if (NavigationService.getCurrentScreen() !== 'VerificationLiveness') NavigationService.push('VerificationLiveness')
}
