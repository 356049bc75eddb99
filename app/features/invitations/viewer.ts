import {selectIsPremium, selectIsWoman, selectLacksRequiredPhoto} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore} from '#/app/hooks/appHooks'
import {useAppServices} from '#/app/navigation/appNavigation'

/** The signed-in member's sex and membership, which decide what the lists show and offer. */
export function useViewer() {
  const isWoman = useAppSelector(selectIsWoman)
  const premium = useAppSelector(selectIsPremium)
  return {entity: isWoman ? 2 : 1, isWoman, premium}
}

/** Wraps an action, so that a member who still has to add a photo is asked for it instead. */
export function usePhotoGate() {
  const store = useAppStore()
  const {onCheckPhotoUser} = useAppServices()
  return <Args extends unknown[]>(action: (...args: Args) => unknown) =>
    (...args: Args) => {
      if (selectLacksRequiredPhoto(store.getState())) onCheckPhotoUser()
      else action(...args)
    }
}
