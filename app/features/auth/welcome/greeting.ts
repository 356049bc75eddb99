import {createContext, type ReactNode} from 'react'

/** Where the welcome leads. */
export type WayOn = 'EntityForm' | 'Login' | 'Secret'

export interface SheetProps {
  visible: boolean
  onDismiss: () => void
}

/** What the choice of a language draws with the help of the store. */
export interface Languages {
  flag: ReactNode
  sheet: (props: SheetProps) => ReactNode
}

/** What the shell does for a visitor who was greeted before it was there. */
export interface Host {
  open: (route: WayOn) => void
  languages: Languages
}

/**
 * True while the welcome stands that was drawn before there was a navigator. It stays until the visitor leaves it, and
 * the navigator draws none of its own meanwhile: a page exchanged under the finger would lose the press.
 */
export const GreetingContext = createContext(false)
