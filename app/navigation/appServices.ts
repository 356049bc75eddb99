import {createContext, useContext} from 'react'

/** What the start screen lends to every screen. */
export interface AppServices {
  /** Asks the member for a profile photo where one is required. */
  onCheckPhotoUser: () => void
  /** Follows a link in a text: to a web page, or by a path of the web site to a screen. */
  followLink: (address: string) => void
  /** Runs a purchase, after the notices that the store wants before it. */
  onPressCheckPayFunction: (product: number | string | undefined, payFunction: () => void) => void
}

/** Outside the start screen nobody asks for a photo, no link leads anywhere, and no notice comes before a purchase. */
export const AppServicesContext = createContext<AppServices>({
  onCheckPhotoUser() {},
  followLink() {},
  onPressCheckPayFunction: (_product, payFunction) => payFunction(),
})

export const useAppServices = () => useContext(AppServicesContext)
