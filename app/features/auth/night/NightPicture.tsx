import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {Defs, Path, Pattern} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {Bay} from './Bay'
import {WALL} from './colours'
import {Sky} from './Sky'
import {Surface, useNames, useScale, WIDTH} from './Surface'
import {tileOf} from './shapes'

interface NightPictureProps {
  /** The position of the light in the sky, in points from the top of the window. */
  light: number
  /** The position of the horizon, and the height for the shore and the boats. Both in points. */
  bay?: {horizon: number; room: number}
}

/** Used without the bay: the arch is higher, and the horizon is below the window. */
const CLOSER = {horizon: 1.6, arch: -160}

/** The distance that the arch must keep above the light, where the logo is. On a short phone the arch moves up. */
const HEADROOM = 200

/** A night picture, seen through an arch: a bay with two boats, or only the sky. */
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
