/*
 * Asks for the description of a report and checks its length before handing over to the caller.
 * The text and the sending state come from the parent through props; only the last fault found is
 * kept here. Typing goes up through `onChange` and comes back as `description`, while a press on
 * submit runs the check and calls `onSubmit` only if it passes. ReportForm then makes its own
 * check of reason and text before a request is built.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {useDictionary} from '#/app/i18n/useDictionary'
import {PlainInput} from '#/app/ui/fields/text/PlainInput'
import {Icon} from '#/app/ui/icons/Icon'
import {ButtonLoading} from '#/app/ui/kit/buttons/ButtonLoading'
import {DefaultHeader} from '#/app/ui/kit/headers/DefaultHeader'
import {IconHelpModal} from '#/app/ui/kit/headers/IconHelpModal'
import {KeyboardAware} from '#/app/ui/kit/layouts/KeyboardAware'
import {RowSpace} from '#/app/ui/kit/primitives/styledPrimitives'
import {CaptionText, HeadingText, SmallText} from '#/app/ui/kit/primitives/textStyles'
import {ReportTile} from './ReportReasonStep'

interface ReportDescriptionStepProps {
  description: string
  isSending: boolean
  onChange: (description: string) => void
  onBack: () => void
  /** The member left the form to get help. */
  onLeave: () => void
  onSubmit: () => void
}

/**
 * Both limits are inclusive. The object is also passed to `getDico` for the fault and the caption,
 * so its keys are part of what the dictionary receives.
 */
const LENGTH = {min: 50, max: 500}

/**
 * Returns a dictionary key, or undefined if the length is fine: 49 gives `characters_min`, 50 and
 * 500 give undefined, 501 gives `characters_max`.
 */
function faultOf(length: number) {
  if (length < LENGTH.min) return 'characters_min'
  return length > LENGTH.max ? 'characters_max' : undefined
}

export function ReportDescriptionStep(props: ReportDescriptionStepProps) {
  const {description, isSending, onChange, onBack, onLeave, onSubmit} = props
  const {getDico} = useDictionary()
  // Set only on submit, so no error appears while the member is still typing for the first time.
  // It then stays until the next submit, though it is hidden while the text is empty, and is lost
  // on going back to the reasons.
  const [fault, setFault] = useState<ReturnType<typeof faultOf>>()
  // Spaces at either end don't count, so a text of spaces alone has length 0 and leaves the button
  // disabled. The text itself is passed on untrimmed.
  const {length} = description.trim()
  // Measures progress towards the minimum, such as 30/50; the maximum appears only in the caption
  // beside it.
  const counter = `${length}/${LENGTH.min}`

  function submit() {
    const found = faultOf(length)
    // Stored even when undefined, which clears the fault of an earlier attempt.
    setFault(found)
    if (!found) onSubmit()
  }

  // Both ways into the help call `onLeave`, for which ReportForm passes its `onDismiss`: asking
  // for help closes the report.
  const help = (
    <IconHelpModal
      icon={<Icon name="IconHelp" size={20} />}
      styleButton={styles.help}
      onPress={onLeave}
      onOpenHelpLink={onLeave}
    />
  )
  return (
    <>
      <DefaultHeader
        title={getDico('report_abuse_title')}
        titleStyle={styles.title}
        onBackPress={onBack}
        right={help}
      />
      <KeyboardAware isKeyboardAware>
        <View style={styles.card}>
          <ReportTile />
          <HeadingText textAlign="center">{getDico('meansures_from_warning_to_delete_acount')}</HeadingText>
          <SmallText textAlign="center">{getDico('wish_your_meeting_on_app_in_best_condition')}</SmallText>
          <View style={styles.field}>
            {fault && length > 0 && (
              <SmallText role="alert" color={STYLES.RED_COLOR_7}>
                {getDico(fault, LENGTH)}
              </SmallText>
            )}
            <View style={styles.frame}>
              <PlainInput
                multiline
                value={description}
                onChangeText={onChange}
                placeholder={getDico('thank_you_report_detail')}
                placeholderTextColor={STYLES.GRAY_COLOR_2}
                accessibilityLabel="textarea"
                style={styles.input}
              />
            </View>
            <RowSpace>
              <CaptionText color={STYLES.GRAY_COLOR_2}>{getDico('presentation_min_max_character', LENGTH)}</CaptionText>
              <CaptionText color={STYLES.GRAY_COLOR_2}>{counter}</CaptionText>
            </RowSpace>
          </View>
          <ButtonLoading
            accessibilityLabel="submit-report"
            textButton={getDico('submit')}
            textTransform="none"
            disabled={!length}
            loading={isSending}
            onPress={submit}
          />
        </View>
      </KeyboardAware>
    </>
  )
}

/**
 * The frame has a fixed height of 160, so a long description doesn't push the submit button down.
 * `textAlignVertical` starts the text at the top on Android, where a multiline input would
 * otherwise centre it.
 */
const styles = StyleSheet.create({
  title: {fontSize: 18},
  help: {width: 20, height: 20},
  card: {
    gap: SPACING.SPACE_16,
    margin: SPACING.SPACE_16,
    padding: SPACING.SPACE_18,
    borderWidth: 1,
    borderColor: STYLES.PASTEL_GREEN_5,
    borderRadius: 16,
  },
  field: {gap: SPACING.SPACE_8},
  frame: {height: 160, borderWidth: 1, borderColor: STYLES.PASTEL_GREEN_4, borderRadius: 16},
  input: {
    padding: SPACING.SPACE_12,
    textAlignVertical: 'top',
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontSize: 16,
    lineHeight: 22,
    color: STYLES.PASTEL_GREEN_2,
  },
})
