/**
 * Accepts the calls that prevent or allow screen captures without acting on them, and never
 * reports a screenshot.
 */
export const addScreenshotListener = () => ({remove() {}})
export async function preventScreenCaptureAsync() {}
export async function allowScreenCaptureAsync() {}
