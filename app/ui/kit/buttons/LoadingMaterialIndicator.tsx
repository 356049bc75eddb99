/*
 * Draws an open ring and lets Spin turn it. The circumference is about 59.7, so a dash of 42
 * covers some 70 percent, and the gap of 60 keeps a second dash from starting. A missing or zero
 * size becomes 6 percent of the window width.
 */
import Svg, {Circle} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {widthPercentageToDP} from '#/app/helpers/look/screenSize'
import {getDico} from '#/app/i18n/getDico'
import {Spin} from '../primitives/Spin'

/** A spinner. */
export function LoadingMaterialIndicator({size, color}: {size?: number; color?: string}) {
  const side = size || widthPercentageToDP(6)
  return (
    <Spin>
      <Svg width={side} height={side} viewBox="0 0 24 24" role="progressbar" aria-label={getDico('loading')}>
        <Circle
          cx={12}
          cy={12}
          r={9.5}
          fill="none"
          stroke={color || STYLES.WHITE}
          strokeWidth={2.5}
          strokeLinecap="round"
          strokeDasharray="42 60"
        />
      </Svg>
    </Spin>
  )
}
