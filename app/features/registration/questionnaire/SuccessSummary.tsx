/*
 * Shows the list of commitments near the end of the questionnaire and waits for the member to
 * accept them with the button. The rows come from a constant table that holds text keys, which are
 * translated when the screen is drawn. The button goes on through `useNextStep`, which finds the
 * next screen from the name of the current route. Nothing is saved here.
 */
import {StyleSheet, View} from 'react-native'
import {getAppname} from '#/app/helpers/appUtils'
import {useDictionary, useDisableHardwareBackPress} from '#/app/hooks/appHooks'
import {BodyText, Glyph, Icon, SmallText, SPACING, STYLES, Step} from '#/app/ui/kit/uiKit'
import {SmallPrint} from './SmallPrint'
import {useNextStep} from './StepUpdateMyProfileScreen'

/**
 * Spread into the outlined icons to give them one size and colour. The block icon also gets the
 * colour as `fillColor`.
 */
const SIGN = {width: 20, height: 20, color: STYLES.PASTEL_GREEN_2}

/**
 * Holds keys and not finished texts, because `getDico` comes from a hook and exists only inside a
 * component. `heading` also serves as the React key of its row, so it must be different in each
 * entry.
 */
const COMMITMENTS = [
  {
    icon: <Icon name="IconHeart" isOutline {...SIGN} />,
    heading: 'description_additional_30_profile_details',
    text: 'description_additional_31_profile_details',
  },
  {
    icon: <Icon name="IconSmileBox" isOutline {...SIGN} />,
    heading: 'description_additional_32_profile_details',
    text: 'description_additional_33_profile_details',
  },
  {
    icon: <Icon name="IconBlockWhite" fillColor={SIGN.color} {...SIGN} />,
    heading: 'description_additional_34_profile_details',
    text: 'description_additional_35_profile_details',
  },
  {
    icon: <Glyph name="bell-outline" size={20} />,
    heading: 'description_additional_36_profile_details',
    text: 'description_additional_37_profile_details',
  },
]

/** The promise that every member makes to the others. Only its button closes the screen. */
export function SuccessSummary() {
  const {getDico} = useDictionary()
  const goOn = useNextStep()
  useDisableHardwareBackPress()
  return (
    <Step
      title={getDico('description_additional_29_profile_details')}
      progress={1}
      enableScrollViewBody
      buttons={[
        {
          type: 'primary',
          title: 'description_additional_39_profile_details',
          textTransform: 'none',
          // Wrapped so that nothing the button may pass to `onPress` reaches `goOn`, which would
          // take it for the answer to a question.
          onPress: () => goOn(),
        },
      ]}
    >
      {/* Can be focused, so that a keyboard can scroll the page. */}
      <View tabIndex={0} style={styles.rows}>
        {COMMITMENTS.map(({icon, heading, text}) => (
          <View key={heading} style={styles.row}>
            <View style={styles.sign}>{icon}</View>
            <View style={styles.words}>
              <BodyText fontFamily={STYLES.FONT_WORKSANS_SB}>{getDico(heading)}</BodyText>
              <SmallText>{getDico(text, {app_name: getAppname()})}</SmallText>
            </View>
          </View>
        ))}
      </View>
      <SmallPrint text={getDico('description_additional_38_profile_details')} />
    </Step>
  )
}

/**
 * `sign` is a circle, as its radius is half its side. `words` takes the remaining width, so that
 * long texts wrap beside the icon.
 */
const styles = StyleSheet.create({
  rows: {gap: SPACING.SPACE_18},
  row: {flexDirection: 'row', gap: SPACING.SPACE_16},
  sign: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STYLES.PASTEL_GREEN_5,
  },
  words: {flex: 1},
})
