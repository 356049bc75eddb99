import {memo, useEffect, useState} from 'react'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {useNetworkReturn} from '#/app/hooks/useNetworkReturn'
import {Box} from '#/app/ui/kit/layouts/skeletonPlaceholders'
import type {Picture} from '#/core/model/member'
import {device} from '#/platform/device'
import {display} from '#/platform/display'
import {pictures} from '#/platform/photos/pictures'
import {Image} from '../kit/primitives/Image'
import {type Crop, frameFace, fullSizeOf, readCrop, type Size} from './faceFraming'

interface ImageClipProps {
  photo?: Picture
  displayWidth?: number
  /** Without a height the frame has the photo's proportions, within limits. */
  displayHeight?: number
  style?: StyleProp<ViewStyle>
  /** Members see their own profile as others do: private photos are blurred as the service blurs them. */
  isPreview?: boolean
  photoPrivate?: boolean
}

function previewBlurOf({is_blur, state}: Picture) {
  if (is_blur) return 0
  const radii = device.os === 'ios' ? {pending: 36, other: 25} : {pending: 96, other: 35}
  return state === 'DEFAULT' ? radii.pending : radii.other
}

/** A member's photo, framed around the face. A photo without a detected face isn't drawn. */
export const ImageClip = memo(function ImageClip({photo, ...props}: ImageClipProps) {
  if (!photo?.crops) return null
  // The key resets the state for another photo, which would otherwise be drawn in the size of the previous one.
  return <FramedPhoto key={`${photo.id} ${photo.url}`} {...props} photo={photo} crop={readCrop(photo.crops)} />
})

function FramedPhoto(props: ImageClipProps & {photo: Picture; crop: Crop}) {
  const {photo, crop, displayWidth: width = display.window().width, displayHeight: height, style} = props
  const isSizeKnown = Boolean(crop.ow && crop.oh)
  const measured = useMeasuredSize(!isSizeKnown && photo.id ? photo.url : undefined)
  const full = isSizeKnown ? {width: crop.ow, height: crop.oh} : measured && fullSizeOf(measured, crop, photo.is_blur)

  if (!full?.width || !full.height) {
    return (
      <View style={[styles.frame, {width, height: height ?? width}, style]}>
        <Box withContainer size={width} height={height} borderRadius={0} />
      </View>
    )
  }

  const knowsFace = !photo.is_blur || Boolean(crop.ow)
  const {frameHeight, ...place} = frameFace({...crop, ow: full.width, oh: full.height}, {width, height}, knowsFace)
  return (
    <View testID="framed-photo" pointerEvents="none" style={[styles.frame, {width, height: frameHeight}, style]}>
      <Image
        source={{uri: photo.url}}
        contentFit="cover"
        priority={height ? 'high' : 'normal'}
        blurRadius={props.isPreview && props.photoPrivate ? previewBlurOf(photo) : 0}
        accessibilityLabel=""
        style={[styles.photo, place]}
      />
    </View>
  )
}

function useMeasuredSize(url?: string) {
  const [size, setSize] = useState<Size>()
  const [hasFailed, setFailed] = useState(false)
  useEffect(() => {
    // A photo that can't be loaded keeps its placeholder.
    if (url && !hasFailed) pictures.getSize(url).then(setSize, () => setFailed(true))
  }, [url, hasFailed])
  useNetworkReturn(() => setFailed(false), hasFailed)
  return size
}

const styles = StyleSheet.create({frame: {overflow: 'hidden'}, photo: {position: 'absolute'}})
