import type {ReactNode} from 'react'
import {useHasModal} from '#/app/navigation/modalFlag'
import {ModalLayer} from '#/app/ui/kit/modals/ModalLayer'

/** A dialog covers all that the app draws, except a later dialog. */
export function AboveDialogs({children}: {children: ReactNode}) {
  if (!useHasModal()) return children
  return (
    <ModalLayer visible isHideMessageOnPopup animationIn="slideInDown" animationOut="slideOutUp" backdropOpacity={0.3}>
      {children}
    </ModalLayer>
  )
}
