import {addScreenshotListener, allowScreenCaptureAsync, preventScreenCaptureAsync} from 'expo-screen-capture'
import type {ScreenCapture} from './screenCapture'

export const screenCapture: ScreenCapture = {
  onCapture(hear) {
    const subscription = addScreenshotListener(hear)
    return () => subscription.remove()
  },
  // Both fail only while the app has no window, and then there is nothing to capture.
  forbid: () => preventScreenCaptureAsync().catch(() => {}),
  allow: () => allowScreenCaptureAsync().catch(() => {}),
}
