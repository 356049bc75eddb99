/*
 * Shows the thanks after a survey, with the member's own portrait between two stars. A "yes" gets
 * a title and two texts, chosen by day or night; any other answer gets one text, either the
 * service's or a standard one. The parent decides which case applies and when to close.
 */
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useAppSelector} from '#/app/hooks/store'
import {useDictionary} from '#/app/i18n/useDictionary'
import {Icon} from '#/app/ui/icons/Icon'
import {CenterInfoModal} from '#/app/ui/kit/dialogs/CenterInfoModal'
import {BodyText} from '#/app/ui/kit/primitives/textStyles'
import {Avatar} from '#/app/ui/member/Avatar'
import {getAppname} from '#/core/config/brand'

interface Step2SurveyBatchProps {
  visible: boolean
  /**
   * Decides between the two layouts. If true, message is ignored.
   */
  isYesAnswer: boolean
  isNightGame: boolean
  /** The thanks that the service sent, shown for any answer but "yes". */
  message?: string
  onDismiss: () => void
}

/**
 * Each pair holds the heading first and the smaller lines second, the order in which the component
 * unpacks it. "as const" keeps the exact keys and the pair form in the type.
 */
const THANKS = {
  day: ['description_1_yes_answer_batch_survey', 'description_2_yes_answer_batch_survey'],
  night: ['description_3_yes_answer_batch_survey', 'description_4_yes_answer_batch_survey'],
} as const

/** Thanks the member for answering the survey of an in-app message. */
export function Step2SurveyBatch({visible, isYesAnswer, isNightGame, message, onDismiss}: Step2SurveyBatchProps) {
  const {getDico} = useDictionary()
  const {thumbnail, entity, isHijab} = useAppSelector(state => state.sharedInfo)
  const [heading, lines] = THANKS[isNightGame ? 'night' : 'day']
  // A "yes" to a night survey shows descriptions 3 and 4 under the title. Otherwise the title and
  // second text are left out. An empty message also falls back to the standard key, as "||" is
  // used and not "??". The avatar's radius is half its size, 38 of 76, which makes it a circle.
  return (
    <CenterInfoModal
      visible={visible}
      onDismiss={onDismiss}
      showAction={false}
      closeIconColor={STYLES.BLACK}
      title={isYesAnswer && getDico('title_yes_answer_batch_survey')}
      contentContaineStyle={styles.words}
      icon={
        <View style={styles.portrait}>
          <Icon name="IconDoubleStarsLeft" />
          <Avatar size={76} borderRadius={38} thumbnail={thumbnail} entity={entity ?? 2} isHijab={Boolean(isHijab)} />
          <Icon name="IconDoubleStarsRight" />
        </View>
      }
    >
      <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_SB}>
        {getDico(isYesAnswer ? heading : message || 'message_1_answer_batch_survey')}
      </BodyText>
      {isYesAnswer && (
        <BodyText textAlign="center" lineHeight={22}>
          {getDico(lines, {app_name: getAppname()})}
        </BodyText>
      )}
    </CenterInfoModal>
  )
}

/**
 * The gap in words applies between the texts, so a single text gets no extra space.
 */
const styles = StyleSheet.create({
  portrait: {flexDirection: 'row', alignItems: 'center', gap: SPACING.SPACE_12},
  words: {gap: SPACING.SPACE_12},
})
