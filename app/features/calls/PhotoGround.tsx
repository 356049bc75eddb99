import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Image, STYLES} from '#/app/ui/kit/uiKit'
import {display} from '#/platform/display'

interface PhotoGroundProps {
  photo?: string
  blur: number
  /** The colour that replaces the photo if the system is set to reduce transparency. */
  solid?: string
}

/** The partner's photo as the background of a screen, blurred, and dark enough for white text. */
export function PhotoGround({photo, blur, solid = STYLES.PASTEL_GREEN_2}: PhotoGroundProps) {
  const [isSolid, setIsSolid] = useState(false)
  useEffect(() => {
    display.reducesTransparency().then(setIsSolid, () => setIsSolid(false))
  }, [])
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.ground, isSolid && {backgroundColor: solid}]}>
      {Boolean(photo) && !isSolid && (
        <>
          <Image source={photo} blurRadius={blur} contentFit="cover" accessibilityLabel="" style={styles.photo} />
          <View style={[StyleSheet.absoluteFill, styles.shade]} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  ground: {overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_2},
  // Larger than the screen, because a blurred picture fades at its edges.
  photo: {position: 'absolute', inset: -40},
  shade: {backgroundColor: 'rgba(15, 28, 32, 0.62)'},
})
