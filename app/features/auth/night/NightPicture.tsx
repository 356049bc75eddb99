import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {Defs, Path, Pattern} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {Bay} from './Bay'
import {WALL} from './colours'
import {Sky} from './Sky'
import {Surface, useNames, useScale, WIDTH} from './Surface'
import {tileOf} from './shapes'

interface NightPictureProps {
  /** Where the light in the sky stands, in points from the top of the window. */
  light: number
  /** Where the sky meets the sea, and how much room the shore and the boats have there. */
  bay?: {horizon: number; room: number}
}

/** Without the bay the arch is drawn higher, and the horizon is out of sight. */
const CLOSER = {horizon: 1.6, arch: -160}

/** The logo stands in the light and needs this much of the picture above it. On a short phone the arch moves up. */
const HEADROOM = 200

/** Nightfall, seen through an arch: over a bay where two boats sail towards each other, or the sky alone. */
export function NightPicture({light, bay}: NightPictureProps) {
  const {height} = useWindowDimensions()
  const {unit} = useScale()
  return (
    <View aria-hidden pointerEvents="none" style={[StyleSheet.absoluteFill, styles.ground]}>
      <Sky
        light={light}
        stars={bay ? bay.horizon - 90 : light + 90}
        horizon={bay?.horizon ?? height * CLOSER.horizon}
      />
      {bay && <Bay {...bay} />}
      <Arch top={bay ? Math.min(0, light * unit - HEADROOM) : CLOSER.arch} />
    </View>
  )
}

const TILE = 40

/** A tiled wall with an opening. */
function Arch({top}: {top: number}) {
  const {height} = useScale()
  const {id, fill} = useNames()
  const opening = `M20 ${height}V${250 + top}c0 -100 92 -122 175 -204c83 82 175 104 175 204V${height}`
  const wall = `M0 0H${WIDTH}V${height}H0Z${opening}Z`
  return (
    <Surface>
      <Defs>
        <Pattern id={id('tiles')} width={TILE} height={TILE} patternUnits="userSpaceOnUse">
          <Path d={tileOf(TILE)} fill="none" stroke={STYLES.PASTEL_GREEN_3} strokeWidth={0.7} opacity={0.26} />
        </Pattern>
      </Defs>
      <Path d={wall} fillRule="evenodd" fill={WALL} />
      <Path d={wall} fillRule="evenodd" fill={fill('tiles')} />
      <Path d={opening} fill="none" stroke={STYLES.YELLOW_9} strokeWidth={1.2} opacity={0.6} />
    </Surface>
  )
}

const styles = StyleSheet.create({ground: {overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_9}})
