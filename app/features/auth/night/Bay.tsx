/*
 * Draws the lower part of the picture in layers: the glow, the far hills, the sea and both towns
 * on one surface, and then each boat on a moving surface of its own. `horizon` and `room` arrive
 * in window points and are converted to picture units first. The shore's shapes are drawn around y
 * = 0, and one shared transform puts that line on the horizon.
 */
import {Circle, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {DUSK, LAMP, NIGHT, WALL} from './colours'
import {Glow, Surface, useNames, useScale, WIDTH} from './Surface'
import {BOAT_HULL, BOAT_SAIL, EAST_SHORE, housesOf, WEST_SHORE, windowsOf} from './shapes'
import {swinging} from './swinging'

/** The height for which the shore and the boats are drawn. They are scaled to `room`. */
const STRIP = 50

/**
 * Created once, outside `Bay`: a component made during a render would be a new type each time, and
 * the boat would be mounted again and restart its movement.
 */
const SailingEast = swinging({x: [-5, 9], y: [0, 0.8], duration: 9000})
const SailingWest = swinging({x: [5, -9], y: [0.8, 0], duration: 9000})

/** The sea below the horizon, with a town on each side and two boats that sail towards each other. */
export function Bay({horizon, room}: {horizon: number; room: number}) {
  const {unit, height} = useScale()
  const {id, fill} = useNames()
  const sea = horizon * unit
  // In a window 390 points wide `unit` is 1, so a `room` of 100 gives 2, and a house of height 9
  // is drawn 18 high. Widths aren't stretched.
  const rise = (room * unit) / STRIP
  // The scale applies first and the shift second, so the shoreline stays on the horizon for any
  // `rise`.
  const shore = `translate(0 ${sea}) scale(1 ${rise})`
  return (
    <>
      <Surface>
        <Defs>
          <LinearGradient id={id('sea')} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={DUSK} />
            <Stop offset="0.07" stopColor="#25484F" />
            <Stop offset="0.3" stopColor="#182F36" />
            <Stop offset="1" stopColor={NIGHT} />
          </LinearGradient>
          <Glow id={id('sun')} color={LAMP} strength={0.6} />
        </Defs>
        <Ellipse cx={WIDTH / 2} cy={sea} rx={250} ry={70} fill={fill('sun')} />
        <Path
          d="M0 0V-13C50 -24 80 -17 122 -8S190 -2 235 -6S330 -28 390 -12V0Z"
          transform={shore}
          fill={STYLES.PASTEL_GREEN_19}
          opacity={0.6}
        />
        <Rect y={sea} width={WIDTH} height={height - sea} fill={fill('sea')} />
        <Ellipse cx={WIDTH / 2} cy={sea + 2} rx={105} ry={13 * rise} fill={fill('sun')} />
        <G transform={shore}>
          <Path d={housesOf(WEST_SHORE) + housesOf(EAST_SHORE)} fill={WALL} />
          <Path d={windowsOf(WEST_SHORE) + windowsOf(EAST_SHORE)} fill={LAMP} />
        </G>
      </Surface>
      <SailingEast>
        <Boat place={`translate(168 ${sea + 8 * rise}) scale(${0.95 * rise})`} />
      </SailingEast>
      <SailingWest>
        <Boat place={`translate(226 ${sea + 8 * rise}) scale(${-0.8 * rise} ${0.8 * rise})`} />
      </SailingWest>
    </>
  )
}

/**
 * A boat with its lamp, drawn around the origin and moved by `place`. A negative horizontal scale
 * mirrors it, as for the boat that sails west. Its surface fills the window, so the swing shifts a
 * whole layer.
 */
function Boat({place}: {place: string}) {
  const {id, fill} = useNames()
  return (
    <Surface>
      <Defs>
        <Glow id={id('lamp')} color={LAMP} strength={0.6} />
      </Defs>
      <G transform={place}>
        <Ellipse cx={0} cy={-3} rx={20} ry={16} fill={fill('lamp')} />
        <Path d={BOAT_SAIL} fill={STYLES.YELLOW_10} />
        <Path d={BOAT_HULL} fill={NIGHT} />
        <Circle cx={-9.4} cy={-4.4} r={1.3} fill={STYLES.YELLOW_8} />
      </G>
    </Surface>
  )
}
