import {type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react'
import {Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle} from 'react-native'
import {display} from '../display'
import {deviceState, isDevelopment, simulate} from '../simulation'

export interface Face {
  /** In the coordinates of the camera's view. */
  bounds: {origin: {x: number; y: number}; size: {width: number; height: number}}
  /** From 0 to 1. Not every phone can tell. */
  leftEyeOpenProbability?: number
  rightEyeOpenProbability?: number
}

export interface FaceCameraHandle {
  /** A JPEG. Rejects when the camera gives none. */
  takePicture(): Promise<{uri: string}>
}

export interface FaceCameraProps {
  ref?: Ref<FaceCameraHandle>
  /** The picture fills the view, whatever its shape. */
  style?: StyleProp<ViewStyle>
  onReady(): void
  /** Every 125 ms at most, also when there is no face. */
  onFaces(faces: Face[]): void
  /** The camera can't be opened. */
  onError?(): void
}

type Scene = 'a face' | 'a face without eye readings' | 'a face at the edge' | 'two faces' | 'nobody'

const DETECTION_MS = 125
const BLINK_DETECTIONS = 3
const PICTURE = {width: 480, height: 640, quality: 0.6}

// Release builds see no face: a simulated one must never verify a member.
const scene = deviceState<Scene>('faceCamera.scene', isDevelopment ? 'a face' : 'nobody')
const failing = deviceState('faceCamera.failing', false)
let closedFor = 0

function blink() {
  closedFor = BLINK_DETECTIONS
}

function detect(): Face[] {
  const {width} = display.window()
  const open = closedFor-- > 0 ? 0.05 : 0.95
  const eyes = {leftEyeOpenProbability: open, rightEyeOpenProbability: open}
  const at = (left: number) => ({
    bounds: {origin: {x: left * width, y: 0.24 * width}, size: {width: 0.44 * width, height: 0.46 * width}},
  })
  const middle = {...at(0.28), ...eyes}
  const edge = {...at(-0.2), ...eyes}
  return {
    'a face': [middle],
    'a face without eye readings': [at(0.28)],
    'a face at the edge': [edge],
    'two faces': [middle, edge],
    nobody: [],
  }[scene.get()]
}

/** Shown where there is no camera. */
const SILHOUETTE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="480" height="640"><path fill="#DDE5E3" d="M0 0h480v640H0z"/>' +
    '<g fill="#9DB0AD"><ellipse cx="240" cy="260" rx="100" ry="122"/><ellipse cx="240" cy="620" rx="210" ry="215"/></g></svg>',
)}`

async function photograph(video: HTMLVideoElement | null) {
  if (!video || failing.get()) throw new Error('The camera gives no picture')
  const canvas = document.createElement('canvas')
  canvas.width = video.videoWidth || PICTURE.width
  canvas.height = video.videoHeight || PICTURE.height
  const silhouette = Object.assign(new Image(), {src: SILHOUETTE})
  await silhouette.decode()
  canvas.getContext('2d')!.drawImage(video.videoWidth ? video : silhouette, 0, 0)
  return {uri: canvas.toDataURL('image/jpeg', PICTURE.quality)}
}

/** The front camera, and the faces in it. In a browser the picture is the real camera's, and the faces are simulated. */
export function FaceCamera({ref, style, onReady, onFaces}: FaceCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const tellReady = useEffectEvent(onReady)
  const look = useEffectEvent(() => onFaces(detect()))
  useImperativeHandle(ref, () => ({takePicture: () => photograph(video.current)}), [])

  useEffect(() => {
    const opening = navigator.mediaDevices?.getUserMedia({video: {facingMode: 'user'}}).catch(() => null)
    opening?.then(stream => {
      if (stream && video.current) video.current.srcObject = stream
    })
    tellReady()
    const timer = setInterval(look, DETECTION_MS)
    return () => {
      clearInterval(timer)
      opening?.then(stream => {
        for (const track of stream?.getTracks() ?? []) track.stop()
      })
    }
  }, [])

  return (
    <View style={style}>
      <video ref={video} poster={SILHOUETTE} autoPlay muted playsInline style={MIRROR} />
    </View>
  )
}

/** In a browser, explains that the face is simulated and blinks when pressed. Draws nothing on phones. */
export function SimulatedBlink() {
  if (!isDevelopment) return null
  return (
    <Pressable role="button" aria-label="simulated-blink" onPress={blink} style={styles.note}>
      <Text style={styles.words}>In a browser the face is simulated. Press here to blink.</Text>
    </Pressable>
  )
}

const MIRROR = {width: '100%', height: '100%', objectFit: 'cover', transform: 'scaleX(-1)'} as const

const styles = StyleSheet.create({
  note: {alignSelf: 'center', paddingVertical: 8, paddingHorizontal: 14, borderRadius: 16, backgroundColor: '#FFF3CD'},
  words: {fontSize: 12, color: '#5C4400', textAlign: 'center'},
})

export const controls = simulate('faceCamera', {sees: scene.set, blinks: blink, failsToPhotograph: failing.set})
