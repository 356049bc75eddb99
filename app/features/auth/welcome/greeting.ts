import {createContext, type ReactNode} from 'react'

/** The routes that the welcome screen opens. */
export type WayOn = 'EntityForm' | 'Login' | 'Secret'

export interface SheetProps {
  visible: boolean
  onDismiss: () => void
}

/** The parts of the language choice that need the store. */
export interface Languages {
  flag: ReactNode
  sheet: (props: SheetProps) => ReactNode
}

/** What the shell provides for the welcome screen that was rendered before it. */
export interface Host {
  open: (route: WayOn) => void
  languages: Languages
}

/**
 * True while the welcome screen is shown that was rendered before the navigator. The navigator doesn't render its own
 * until the visitor has left the first one, because replacing it during a press would lose the press.
 */
export const GreetingContext = createContext(false)
