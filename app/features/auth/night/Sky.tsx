/*
 * Paints the sky from the top of the window to the horizon, with a glow around the light and three
 * groups of stars. One group lies still on the sky's own surface, and the other two get separate
 * surfaces, because each fades as a whole.
 */
import {Circle, Defs, LinearGradient, Path, Rect, Stop} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {DUSK, NIGHT} from './colours'
import {Glow, Surface, useNames, useScale, WIDTH} from './Surface'
import {starsOf} from './shapes'
import {swinging} from './swinging'

/**
 * The two groups start at opposite ends of their fading and take different times, so they don't
 * pulse together.
 */
const Shimmering = swinging({opacity: [1, 0.45], duration: 2600})
const Glimmering = swinging({opacity: [0.35, 1], duration: 3400})

interface SkyProps {
  /** The positions of the light, the lowest stars and the end of the sky. All in points from the top of the window. */
  light: number
  stars: number
  horizon: number
}

/** The evening sky. */
export function Sky({light, stars, horizon}: SkyProps) {
  const {unit} = useScale()
  const {id, fill} = useNames()
  // The sky is painted one unit further than this, so it overlaps the sea, which starts exactly
  // here.
  const end = horizon * unit
  // The same limit gives the same stars, so a new render doesn't move them.
  const [still, twinkling, glowing] = starsOf(stars * unit)
  return (
    <>
      <Surface>
        <Defs>
          <LinearGradient id={id('sky')} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={NIGHT} />
            <Stop offset="0.5" stopColor="#1C3C45" />
            <Stop offset="1" stopColor={DUSK} />
          </LinearGradient>
          <Glow id={id('light')} color="#8FD0BE" strength={0.4} />
        </Defs>
        <Rect width={WIDTH} height={end + 1} fill={fill('sky')} />
        <Path d={still} fill={STYLES.WHITE} opacity={0.5} />
        <Circle cx={WIDTH / 2} cy={light * unit} r={220} fill={fill('light')} />
      </Surface>
      <Shimmering>
        <Surface>
          <Path d={twinkling} fill={STYLES.WHITE} opacity={0.9} />
        </Surface>
      </Shimmering>
      <Glimmering>
        <Surface>
          <Path d={glowing} fill={STYLES.YELLOW_10} opacity={0.9} />
        </Surface>
      </Glimmering>
    </>
  )
}
