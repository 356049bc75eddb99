import {Children, type ReactNode} from 'react'
import {useCurrentRoute} from '#/app/navigation/useCurrentRoute'
import {Rescue} from '#/app/ui/kit/layouts/Rescue'

/**
 * What is drawn over the screens. A child that fails is left out, without the others, until the member goes to another
 * screen.
 */
export function Overlays({children}: {children: ReactNode}) {
  const route = useCurrentRoute()
  return Children.map(children, child => <Rescue of={route}>{child}</Rescue>)
}
