/*
 * Draws a cake with three candles as a decoration that screen readers skip. All shapes use the
 * coordinates of a 200 by 200 box, which is scaled to a side taken from the screen's height.
 */
import Svg, {Circle, Ellipse, G, Path, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {heightPercentageToDP} from '#/app/helpers/look/screenSize'

/** Small enough to leave room for the button below it on a short phone. */
const SIDE = heightPercentageToDP(20)

/**
 * Later shapes cover earlier ones, so each icing follows its tier. A candle is drawn around x = 0
 * and then moved; its stick runs from 58 to 81 and so overlaps the upper tier, which begins at 80.
 */
export const Cake = () => (
  <Svg width={SIDE} height={SIDE} viewBox="0 0 200 200" aria-hidden>
    <Circle cx={100} cy={100} r={96} fill={STYLES.PASTEL_GREEN_8} />
    <Ellipse cx={100} cy={156} rx={68} ry={8} fill={STYLES.PASTEL_GREEN_4} />
    <Rect x={44} y={112} width={112} height={44} rx={10} fill={STYLES.PASTEL_GREEN_1} />
    <Path
      d="M44 122q0-10 10-10h92q10 0 10 10a14 12 0 0 1-28 0 14 12 0 0 1-28 0 14 12 0 0 1-28 0 14 12 0 0 1-28 0"
      fill={STYLES.YELLOW_8}
    />
    <Rect x={64} y={80} width={72} height={32} rx={8} fill={STYLES.PINK_COLOR_1} />
    <Path d="M64 88q0-8 8-8h56q8 0 8 8a12 10 0 0 1-24 0 12 10 0 0 1-24 0 12 10 0 0 1-24 0" fill={STYLES.YELLOW_8} />
    {[80, 100, 120].map(x => (
      <G key={x} transform={`translate(${x} 0)`}>
        <Rect x={-2.5} y={58} width={5} height={23} rx={2} fill={STYLES.PASTEL_GREEN_2} />
        <Path d="M0 38q7 9 5 13a5.5 5.5 0 0 1-10 0q-2-4 5-13" fill={STYLES.ORANGE_COLOR_6} />
      </G>
    ))}
  </Svg>
)
