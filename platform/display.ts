// Loading this sets the window size of a simulated phone.
import './device'

interface Size {
  width: number
  height: number
}

/** The measures of the phone, in layout points. */
export interface Display {
  window(): Size
  screen(): Size
  /** The system's text size: 1 unless the member chose a larger or smaller one. */
  fontScale(): number
  /** Device pixels in a layout point. */
  pixelRatio(): number
  /** The member asked the system for solid backgrounds in place of blurred ones. */
  reducesTransparency(): Promise<boolean>
}

function page(): Size {
  const {width, height} = globalThis.visualViewport ?? {width: 390, height: 844}
  return {width, height}
}

/** In a browser the page is the whole phone. */
export const display: Display = {
  window: page,
  screen: page,
  fontScale: () => 1,
  pixelRatio: () => globalThis.devicePixelRatio ?? 1,
  reducesTransparency: async () => Boolean(globalThis.matchMedia?.('(prefers-reduced-transparency: reduce)').matches),
}
