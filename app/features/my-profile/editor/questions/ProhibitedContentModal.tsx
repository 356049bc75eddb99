/*
 * Explains which content isn't allowed in an answer, as a card with a drawing, a line for each
 * rule and a note on the sanctions. It holds no state: the parent decides when it is visible and
 * hides it in `onDismissModal`.
 */
import {StyleSheet, View} from 'react-native'
import Svg, {Circle, Path} from 'react-native-svg'
import {sentence} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, Hint, Icon, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {ExplanationCard} from '../../ExplanationCard'

/**
 * Dictionary keys, shown in this order. Each is also the React key of its line, so they must
 * differ.
 */
const PROHIBITED = ['vulgar_remarks', 'racist_content_or_discriminatory', 'personal_details'] as const

/**
 * Later shapes cover earlier ones, so the circle has to follow the bubble and the bar the circle.
 * The bar runs from (48, 46) to (70, 68), whose middle (59, 57) is the circle's centre. Move them
 * together.
 */
const BarredBubble = () => (
  <Svg width={80} height={80} viewBox="0 0 80 80" aria-hidden>
    <Path
      d="M18 8h36a14 14 0 0 1 14 14v18a14 14 0 0 1-14 14H30L16 66V54A14 14 0 0 1 4 40V22A14 14 0 0 1 18 8"
      fill={STYLES.PASTEL_GREEN_5}
    />
    <Path d="M19 25h34M19 37h20" stroke={STYLES.PASTEL_GREEN_2} strokeWidth={4} strokeLinecap="round" />
    <Circle cx={59} cy={57} r={16} fill={STYLES.WHITE} stroke={STYLES.ERROR_COLOR_1} strokeWidth={5} />
    <Path d="M48 46l22 22" stroke={STYLES.ERROR_COLOR_1} strokeWidth={5} />
  </Svg>
)

export function ProhibitedContentModal({
  visibleModal,
  onDismissModal,
}: {
  visibleModal: boolean
  onDismissModal: () => void
}) {
  const {getDico} = useDictionary()
  const sanctions = sentence(getDico('reportable_content_may_result_in_sanctions_ranging'))
  return (
    <ExplanationCard
      visible={visibleModal}
      onDismiss={onDismissModal}
      picture={<BarredBubble />}
      title={getDico('prohibited_content')}
    >
      {PROHIBITED.map(rule => (
        <View key={rule} style={styles.rule}>
          <Icon name="IconBan" size={20} color={STYLES.ERROR_COLOR_1} />
          <BodyText style={styles.text}>{getDico(rule)}</BodyText>
        </View>
      ))}
      <Hint style={styles.sanctions}>{sanctions}</Hint>
    </ExplanationCard>
  )
}

const styles = StyleSheet.create({
  rule: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12},
  text: {flex: 1},
  sanctions: {marginTop: SPACING.SPACE_8},
})
