import {splitTitleBold} from '#/app/helpers/appUtils'
import {BaseText, STYLES} from '#/app/ui/kit/uiKit'

interface BoldRunsProps {
  /** May contain `<b>` and `</b>`. */
  text: string
  isBold: (place: number, runs: string[]) => boolean
}

const BOLD = {fontFamily: STYLES.FONT_WORKSANS_B}

/**
 * A sentence split at its bold marks, for use inside a text element. `isBold` decides which of the pieces are drawn
 * bold.
 */
export function BoldRuns({text, isBold}: BoldRunsProps) {
  return splitTitleBold(text).map((run, place, runs) => (
    <BaseText key={String(place)} style={isBold(place, runs) && BOLD}>
      {run}
    </BaseText>
  ))
}
