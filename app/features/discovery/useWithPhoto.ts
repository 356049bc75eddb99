import {useAppStore} from '#/app/config/appHooks'
import {selectLacksRequiredPhoto} from '#/app/config/appUtils'
import {useAppServices} from '#/app/navigation/appNavigation'

/** Runs an action, or asks for a photo in its place where the member must have one and has none. */
export function useWithPhoto() {
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()
  return (action: () => void) => (selectLacksRequiredPhoto(store.getState()) ? onCheckPhotoUser() : action())
}
