import {Path} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {checkAppQuorisant} from '#/core/config/brand'
import {QUORISANT_MARK, VELUNORA_MARK} from './brandPaths'
import {solid} from './drawing'

interface Colours {
  left?: string
  right?: string
}

/** The logo of the current brand. */
export const BRAND_MARK = checkAppQuorisant() ? QUORISANT_MARK : VELUNORA_MARK

/** A brand's logo, in a square of 64 by 64. By default its right petal has the icon's colour. */
export const mark = (paths: typeof VELUNORA_MARK | typeof QUORISANT_MARK, {left, right}: Colours = {}) => (
  <>
    {solid(paths.left, left ?? STYLES.PASTEL_GREEN_1)}
    {solid(paths.right, right)}
    {/* The thin border covers the gaps between the colours. */}
    <Path d={paths.light} fill={STYLES.YELLOW_3} stroke={STYLES.YELLOW_3} strokeWidth={0.4} />
  </>
)
