/*
 * Shows the front camera, reports the faces in its preview and takes pictures on request. The
 * detector and the photo output both belong to the one camera: detections are converted into the
 * preview's coordinates, reshaped by faceOf and handed to onFaces, while takePicture is offered
 * through the ref. The camera runs only while the app is active.
 */
import {useEffect, useImperativeHandle, useRef, useState} from 'react'
import {View} from 'react-native'
import {Camera, type CameraRef, CommonResolutions, useCameraDevice, usePhotoOutput} from 'react-native-vision-camera'
import {
  createFaceDetectorOutput,
  type Face as DetectedFace,
  transformFacesToPreviewCoordinates,
} from 'react-native-vision-camera-face-detector'
import {appState} from '../appState'
import type {Face, FaceCameraProps} from './FaceCamera'

const DETECTION_MS = 125
const PICTURE = {targetResolution: CommonResolutions.HD_4_3, containerFormat: 'jpeg', quality: 0.6} as const

function faceOf({bounds: {x, y, width, height}, leftEyeOpenProbability, rightEyeOpenProbability}: DetectedFace): Face {
  // The detector says -1 where it couldn't tell, which would pass for a closed eye.
  const known = (probability?: number) => (probability !== undefined && probability >= 0 ? probability : undefined)
  return {
    bounds: {origin: {x, y}, size: {width, height}},
    leftEyeOpenProbability: known(leftEyeOpenProbability),
    rightEyeOpenProbability: known(rightEyeOpenProbability),
  }
}

export function FaceCamera(props: FaceCameraProps) {
  const {ref, style, onReady, onError} = props
  const camera = useRef<CameraRef>(null)
  const front = useCameraDevice('front')
  const photos = usePhotoOutput(PICTURE)
  const [isActive, setActive] = useState(appState.current() === 'active')
  useEffect(() => appState.onChange(state => setActive(state === 'active')), [])

  const latest = useRef(props)
  // Without a dependency list this runs after every render. The detector is made in the first
  // render, and would go on calling that render's onFaces if it didn't read this ref.
  useEffect(() => {
    latest.current = props
  })

  // Made once: every new output sets the whole camera up again.
  const [detector] = useState(() => {
    let toldAt = 0
    return createFaceDetectorOutput({
      cameraFacing: 'front',
      performanceMode: 'fast',
      runClassifications: true,
      autoMode: true,
      onFacesDetected(faces) {
        // Coordinates can't be converted before there is a preview. After that, detections are
        // dropped until 125 ms have passed: with a report at 1000, one at 1124 is ignored and one
        // at 1125 goes through.
        if (!camera.current?.preview || Date.now() - toldAt < DETECTION_MS) return
        toldAt = Date.now()
        latest.current.onFaces(transformFacesToPreviewCoordinates(faces, camera.current).map(faceOf))
      },
      // A frame that can't be read shows no face.
      onError: () => latest.current.onFaces([]),
    })
  })

  useImperativeHandle(ref, () => ({
    async takePicture() {
      const {filePath} = await photos.capturePhotoToFile({flashMode: 'off', enableShutterSound: false}, {})
      return {uri: filePath.startsWith('/') ? `file://${filePath}` : filePath}
    },
  }))

  // This return has to stay below the hooks, which React needs in the same order on every render.
  if (!front) return <View style={style} />
  return (
    <Camera
      ref={camera}
      style={style}
      device={front}
      isActive={isActive}
      outputs={[detector, photos]}
      resizeMode="cover"
      // Android's faster kind of view can't be clipped to an oval.
      implementationMode="compatible"
      onPreviewStarted={onReady}
      onError={() => onError?.()}
    />
  )
}

export const SimulatedBlink = () => null
