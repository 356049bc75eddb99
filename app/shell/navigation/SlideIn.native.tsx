import type {ReactNode} from 'react'

/** On a phone the native navigator animates the pages. */
export const SlideIn = ({children}: {isPushed: boolean; children: ReactNode}) => children
