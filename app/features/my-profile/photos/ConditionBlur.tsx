/*
 * Shows the first photo clear and blurred side by side, then holds back the submit button until
 * every condition is ticked. The ticks live in this component, so they are lost when the editor
 * leaves the step and start empty on the next visit. Cancelling calls toGrid and confirming calls
 * submit; the upload itself is left to the editor.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {ANALYTIC_EVENTS, getAppname, LogService, sentence, widthPercentageToDP} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {
  blurRadiusOf,
  FadingScrollView,
  Image,
  NewItemCheckBox,
  SmallText,
  SPACING,
  STYLES,
  TwoButtonSubmit,
} from '#/app/ui/kit/uiKit'
import {PhotoHeading} from './PhotoHeading'
import type {PhotoEditor} from './usePhotoEditor'

/**
 * Each entry is at once a dictionary key, a React key and the key of its tick. Adding one here
 * adds a checkbox and also one more condition for the button.
 */
const CONDITIONS = [
  'i_understand_that_my_profile_will_be_less_visible',
  'i_understand_that_i_will_get_less_response_to_my_messages',
  'i_understand_that_i_reduce_my_chances_of_meeting_people',
]

/** Explains what blurring does, and asks the member to confirm it. */
export function ConditionBlur({editor}: {editor: PhotoEditor}) {
  const {getDico} = useDictionary()
  // A key that was never touched reads as undefined and counts as unticked. Updates build on the
  // previous record, so two quick ticks don't overwrite each other.
  const [ticked, setTicked] = useState<Record<string, boolean>>({})
  // Logs when the step is mounted, not on each render. void drops the result of the call, since an
  // effect may return nothing but a cleanup function.
  useEffect(() => void LogService.sendLogAnalyticEvent(ANALYTIC_EVENTS.BLURRED_PHOTO_CONFIRMATION), [])
  // Without any slot the empty object keeps the destructuring from throwing, and both samples get
  // an undefined uri.
  const {stored, pick} = editor.slots[0] ?? {}
  const uri = pick?.uri ?? stored?.url
  // A photo picked on the device counts as 'picked' even if the slot also has a stored one, just
  // as its uri wins above. Otherwise the state DEFAULT gives 'pending', and everything else, an
  // empty slot included, gives 'stored'.
  const radius = blurRadiusOf('comparison', pick ? 'picked' : stored?.state === 'DEFAULT' ? 'pending' : 'stored')
  return (
    <>
      <FadingScrollView ground={STYLES.GRAY_COLOR_5} contentContainerStyle={styles.content}>
        <PhotoHeading
          title={getDico('blur_your_photo')}
          text={getDico('blur_your_photo_reduce_your_chance', {app_name: getAppname()})}
        />
        <View style={styles.comparison}>
          <Sample uri={uri} blurRadius={0} caption={getDico('clear')} />
          <Sample uri={uri} blurRadius={radius} caption={getDico('blurred')} />
        </View>
        <View>
          <SmallText fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.request}>
            {sentence(getDico('click_below_to_confirm_agree_action'))}
          </SmallText>
          {CONDITIONS.map(key => (
            <NewItemCheckBox
              key={key}
              title={sentence(getDico(key))}
              onPressItem={isChecked => setTicked(before => ({...before, [key]: isChecked}))}
              textStyle={styles.condition}
              checkboxStyle={styles.box}
              checkedStyle={styles.checked}
              lineStyle={styles.line}
            />
          ))}
        </View>
      </FadingScrollView>
      <TwoButtonSubmit
        loading={editor.isUploading}
        disabled={!CONDITIONS.every(key => ticked[key])}
        onPressLeftButton={editor.toGrid}
        onPressRightButton={editor.submit}
      />
    </>
  )
}

/**
 * The image fills a square that hides its overflow, so the rounded corners also clip the blurred
 * version.
 */
const Sample = ({uri, blurRadius, caption}: {uri?: string; blurRadius: number; caption: string}) => (
  <View style={styles.sample}>
    <View style={styles.photo}>
      <Image
        source={uri}
        contentFit="cover"
        blurRadius={blurRadius}
        accessibilityLabel=""
        style={StyleSheet.absoluteFill}
      />
    </View>
    <SmallText>{caption}</SmallText>
  </View>
)

/**
 * Two squares of 32% take 64% of the width, which leaves 36% for the gap and the side padding.
 */
const SIDE = widthPercentageToDP(32)

const styles = StyleSheet.create({
  content: {gap: SPACING.SPACE_24, padding: SPACING.SPACE_24},
  comparison: {flexDirection: 'row', justifyContent: 'center', gap: SPACING.SPACE_24},
  sample: {alignItems: 'center', gap: SPACING.SPACE_8},
  photo: {width: SIDE, height: SIDE, borderRadius: 16, overflow: 'hidden', backgroundColor: STYLES.PASTEL_GREEN_7},
  request: {marginBottom: SPACING.SPACE_12},
  condition: {
    marginRight: SPACING.SPACE_16,
    fontFamily: STYLES.FONT_WORKSANS_R,
    fontWeight: '400',
    fontSize: 14,
    lineHeight: 20,
    color: STYLES.PASTEL_GREEN_2,
  },
  box: {width: 24, height: 24, borderColor: STYLES.PASTEL_GREEN_18},
  checked: {borderColor: STYLES.PASTEL_GREEN_1, backgroundColor: STYLES.PASTEL_GREEN_1},
  line: {marginTop: SPACING.SPACE_8, marginBottom: SPACING.SPACE_8, backgroundColor: STYLES.PASTEL_GREEN_5},
})
