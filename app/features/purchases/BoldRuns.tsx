import {splitTitleBold} from '#/app/config/appUtils'
import {BaseText, STYLES} from '#/app/ui/kit/uiKit'

interface BoldRunsProps {
  /** With `<b>` and `</b>`. */
  text: string
  isBold: (place: number, runs: string[]) => boolean
}

const BOLD = {fontFamily: STYLES.FONT_WORKSANS_B}

/** The runs of a sentence, to stand inside a text. Of the dictionary's bold marks only those count that are chosen. */
export function BoldRuns({text, isBold}: BoldRunsProps) {
  return splitTitleBold(text).map((run, place, runs) => (
    <BaseText key={String(place)} style={isBold(place, runs) && BOLD}>
      {run}
    </BaseText>
  ))
}
