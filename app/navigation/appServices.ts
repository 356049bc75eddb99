import {createContext, useContext} from 'react'

/** Functions of the start screen that every screen can call. */
export interface AppServices {
  /** Asks the member for a profile photo if one is required. */
  onCheckPhotoUser: () => void
  /** Follows a link in a text: to a web page, or to the screen for a path of the web site. */
  followLink: (address: string) => void
  /** Runs a purchase, after the notices that the store requires before it. */
  onPressCheckPayFunction: (product: number | string | undefined, payFunction: () => void) => void
}

/** Without a start screen, these functions ask for no photo, follow no link and show no notice before a purchase. */
export const AppServicesContext = createContext<AppServices>({
  onCheckPhotoUser() {},
  followLink() {},
  onPressCheckPayFunction: (_product, payFunction) => payFunction(),
})

export const useAppServices = () => useContext(AppServicesContext)
