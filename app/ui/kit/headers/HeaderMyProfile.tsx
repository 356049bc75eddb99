/*
 * Shows the profile title at the left edge, with no back button.
 */
import {useDictionary} from '#/app/i18n/useDictionary'
import {DefaultHeader} from './DefaultHeader'

export function HeaderMyProfile() {
  const {getDico} = useDictionary()
  return <DefaultHeader title={getDico('my_profile')} leftTitle left={null} />
}
