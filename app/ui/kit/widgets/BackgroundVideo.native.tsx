/** Phones show the picture in its place: no video player is built into the app yet. */
export const BackgroundVideo = () => null
