import type {ReactNode} from 'react'

/** A phone's own navigator moves the pages. */
export const SlideIn = ({children}: {isPushed: boolean; children: ReactNode}) => children
