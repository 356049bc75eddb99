/*
 * Shows a dialog with up to two steps: first the stars, then a text field if the rating reaches
 * GOOD_RATING. One OK button serves both steps, and handleOk decides from the rating, the step and
 * the text whether to go on, to report the result or to mark the field as missing. The dialog
 * sends nothing itself: it hands the rating and review to onAccept, and the parent controls
 * visibility and the loading state.
 */
import Star from 'lucide-react-native/icons/star'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {capitalize} from '#/app/helpers/text/texts'
import {useDictionary} from '#/app/i18n/useDictionary'
import {PlainInput} from '#/app/ui/fields/text/PlainInput'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'
import {DialogCard} from '#/app/ui/kit/dialogs/DialogCard'
import {CenterModal} from '#/app/ui/kit/modals/CenterModal'
import {BtnDefault} from '#/app/ui/kit/primitives/styledPrimitives'
import {Touchable} from '#/app/ui/kit/primitives/Touchable'
import {BodyText, BtnText, TitleText} from '#/app/ui/kit/primitives/textStyles'

/**
 * The values double as keys and labels, and the length is the total in the hint, such as "4 / 5".
 */
const STARS = [1, 2, 3, 4, 5]

/** From this rating on the member is asked for a review. */
export const GOOD_RATING = 4

interface AppRatingModalProps {
  visible: boolean
  isSending: boolean
  onDismiss: () => void
  /**
   * The review is empty for a rating below GOOD_RATING. From there on it is trimmed and has at
   * least one character.
   */
  onAccept: (rating: number, review: string) => void
}

/** Asks for a number of stars and, after a good rating, for a review. */
export function AppRatingModal({visible, isSending, onDismiss, onAccept}: AppRatingModalProps) {
  const {getDico} = useDictionary()
  // Starts at the highest rating, so pressing OK without touching a star leads to the review step.
  // This state belongs to the component and not to the modal's content, so hiding the dialog does
  // not reset it while the parent keeps it mounted.
  const [rating, setRating] = useState(5)
  const [isReviewing, setReviewing] = useState(false)
  const [review, setReview] = useState('')
  const [isMissing, setMissing] = useState(false)

  // Typing takes back the error mark at once; the text is checked again at the next OK.
  function write(text: string) {
    setReview(text)
    setMissing(false)
  }

  // A rating of 3 is reported at once with an empty review. A rating of 4 takes two presses: the
  // first opens the text field, the second reports the text. A text of nothing but spaces counts
  // as missing.
  function handleOk() {
    if (rating < GOOD_RATING) onAccept(rating, '')
    else if (!isReviewing) setReviewing(true)
    else if (review.trim()) onAccept(rating, review.trim())
    else setMissing(true)
  }

  // The left button dismisses the dialog in the star step but only returns to the stars in the
  // review step, where the typed text is kept. The key on the button row differs by step, so React
  // mounts new buttons instead of reusing those just pressed. The label's "</br>" marks become
  // line breaks, since a native placeholder does not interpret them.
  return (
    <CenterModal visible={visible} onDismiss={onDismiss} avoidKeyboard listInModal>
      <DialogCard style={styles.card}>
        <TitleText textAlign="center">{getDico(isReviewing ? 'rating_review_title' : 'do_you_like_the_app')}</TitleText>
        {isReviewing ? (
          <PlainInput
            multiline
            value={review}
            onChangeText={write}
            accessibilityLabel="input-review"
            aria-invalid={isMissing}
            placeholder={getDico('rating_review_label').replaceAll('</br>', '\n')}
            placeholderTextColor={isMissing ? STYLES.RED : STYLES.GRAY_TEXT}
            style={[styles.review, isMissing && styles.missing]}
          />
        ) : (
          <>
            <BodyText textAlign="center" style={styles.question}>
              {getDico('rate_the_app')}
            </BodyText>
            <Stars rating={rating} onChange={setRating} />
          </>
        )}
        <View key={isReviewing ? 'review' : 'stars'} style={styles.buttons}>
          <BtnDefault onPress={isReviewing ? () => setReviewing(false) : onDismiss} style={styles.button}>
            <BtnText>{capitalize(getDico(isReviewing ? 'cancel' : 'no_thanks'))}</BtnText>
          </BtnDefault>
          <ButtonLoading textButton={getDico('ok')} loading={isSending} onPress={handleOk} style={styles.button} />
        </View>
      </DialogCard>
    </CenterModal>
  )
}

/**
 * With a rating of 3, stars 1 to 3 are filled but only the third is checked, because a radio group
 * has a single chosen value.
 */
const Stars = ({rating, onChange}: {rating: number; onChange: (rating: number) => void}) => (
  <View role="radiogroup" style={styles.stars}>
    {STARS.map(value => (
      <Touchable
        key={value}
        role="radio"
        aria-checked={value === rating}
        accessibilityLabel={`star-${value}`}
        accessibilityHint={`${value} / ${STARS.length}`}
        onPress={() => onChange(value)}
        style={styles.star}
      >
        <Star
          aria-hidden
          size={36}
          strokeWidth={1.5}
          color={value <= rating ? STYLES.YELLOW : STYLES.GRAY_TEXT}
          fill={value <= rating ? STYLES.YELLOW : 'none'}
        />
      </Touchable>
    ))}
  </View>
)

/**
 * In card, paddingTop wins over the general padding whatever their order. Android would centre the
 * text of a tall input vertically without textAlignVertical.
 */
const styles = StyleSheet.create({
  card: {paddingTop: SPACING.SPACE_32, padding: SPACING.SPACE_24},
  question: {marginTop: SPACING.SPACE_8},
  stars: {flexDirection: 'row', justifyContent: 'center', marginTop: SPACING.SPACE_16},
  star: {padding: 5},
  review: {
    minHeight: 150,
    marginTop: SPACING.SPACE_16,
    padding: SPACING.SPACE_16,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: STYLES.BORDER_GRAY,
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 16,
    color: STYLES.PASTEL_GREEN_2,
    textAlignVertical: 'top',
  },
  missing: {borderColor: STYLES.RED},
  buttons: {flexDirection: 'row', justifyContent: 'space-between', marginTop: SPACING.SPACE_24},
  button: {width: '48%', paddingHorizontal: SPACING.SPACE_8},
})
