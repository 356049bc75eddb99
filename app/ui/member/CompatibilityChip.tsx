/*
 * Renders the percentage twice over: as a figure, and as the words leading up to it in a smaller
 * size. Both go to AnimatedIntro as its button content, while the children explain the colour with
 * a yellow sample square set inside the sentence.
 */
import {memo} from 'react'
import {StyleSheet, View} from 'react-native'
import {STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {SmallText} from '#/app/ui/kit/primitives/textStyles'
import {AnimatedIntro} from './AnimatedIntro'

/** How well the viewer meets the member's wishes, and what the coloured chips below mean. */
export const CompatibilityChip = memo(function CompatibilityChip({percentage}: {percentage: number}) {
  const {getDico} = useDictionary()
  const figure = `${percentage}%`
  // Only the part before the figure is kept: for 80 the text is cut at "80%" and whatever follows
  // is dropped.
  const [words] = getDico('compatibility_percen', {percen: percentage}).split(figure)
  const label = (
    <SmallText fontFamily={STYLES.FONT_WORKSANS_M}>
      {words}
      <SmallText size={16} fontFamily={STYLES.FONT_WORKSANS_SB}>
        {figure}
      </SmallText>
    </SmallText>
  )
  return (
    <AnimatedIntro buttonContent={label}>
      <SmallText textAlign="center" lineHeight={24}>
        {getDico('tags_of_color')} <View style={styles.sample} /> {getDico('criteria_that_match_your_profile')}
      </SmallText>
    </AnimatedIntro>
  )
})

const styles = StyleSheet.create({
  sample: {width: 20, height: 20, borderRadius: 6, verticalAlign: 'middle', backgroundColor: STYLES.YELLOW_1},
})
