// The window of a simulated phone stands once this is loaded.
import './device'

interface Size {
  width: number
  height: number
}

/** The measures of the phone, in layout points. */
export interface Display {
  window(): Size
  screen(): Size
  /** The system's text size: 1 unless the member chose larger or smaller letters. */
  fontScale(): number
  /** Device pixels in a layout point. */
  pixelRatio(): number
  /** The member asked the system for solid grounds in place of blurred ones. */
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
