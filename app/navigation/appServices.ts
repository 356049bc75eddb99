import {createContext, useContext} from 'react'

/** What the start screen lends to every screen. */
export interface AppServices {
  /** Asks the member for a profile photo where one is required. */
  onCheckPhotoUser: () => void
  /** Runs a purchase, after the notices that the store wants before it. */
  onPressCheckPayFunction: (product: number | string | undefined, payFunction: () => void) => void
}

/** Outside the start screen nobody asks for a photo, and no notice comes before a purchase. */
export const AppServicesContext = createContext<AppServices>({
  onCheckPhotoUser() {},
  onPressCheckPayFunction: (_product, payFunction) => payFunction(),
})

export const useAppServices = () => useContext(AppServicesContext)
