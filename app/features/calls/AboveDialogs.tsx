import type {ReactNode} from 'react'
import {useHasModal} from '#/app/navigation/modalFlag'
import {ModalLayer} from '#/app/ui/kit/modals/ModalLayer'

/** Draws its children above an open dialog. Only another dialog, opened later, can cover the first. */
export function AboveDialogs({children}: {children: ReactNode}) {
  if (!useHasModal()) return children
  return (
    <ModalLayer visible isHideMessageOnPopup animationIn="slideInDown" animationOut="slideOutUp" backdropOpacity={0.3}>
      {children}
    </ModalLayer>
  )
}
