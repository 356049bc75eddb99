/**
 * Passes its input straight through: the options serve as the output, and the faces keep their
 * coordinates.
 */
export const createFaceDetectorOutput = options => options
export const transformFacesToPreviewCoordinates = faces => faces
