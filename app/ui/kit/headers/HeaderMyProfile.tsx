import {useDictionary} from '#/app/i18n/useDictionary'
import {DefaultHeader} from './DefaultHeader'

export function HeaderMyProfile({onCheckPhotoUser}: {onCheckPhotoUser?: () => void}) {
  const {getDico} = useDictionary()
  return <DefaultHeader title={getDico('my_profile')} leftTitle left={null} onCheckPhotoUser={onCheckPhotoUser} />
}
