/**
 * Offers a device for whatever position is asked for, and each captured photo resolves to the same
 * file path.
 */
const photos = {capturePhotoToFile: async () => ({filePath: '/cache/face.jpg'})}

export const Camera = 'Camera'
export const CommonResolutions = {HD_4_3: {width: 768, height: 1024}}
export const useCameraDevice = position => ({position})
export const usePhotoOutput = () => photos
