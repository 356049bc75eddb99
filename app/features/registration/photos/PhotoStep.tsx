/*
 * Wraps the general step layout for the photo screens, placing a text and, if asked, a link to the
 * rules in the slot below the title.
 */
import {useNavigation} from '@react-navigation/native'
import {StyleSheet, View} from 'react-native'
import {getValueProcessStep} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {BodyText, InlineLink, SPACING, STYLES, Step, type StepProps} from '#/app/ui/kit/uiKit'

/** The layout of the steps for the photos, with a text below the title and optionally a link to the rules. */
export function PhotoStep({text, hasRules, ...step}: StepProps & {text: string; hasRules?: boolean}) {
  const navigation = useNavigation()
  const {getDico} = useDictionary()
  // The caller's props are spread first, so `progress`, `enableScrollViewBody` and `subTitle` set
  // here win. The progress is that of `AddPhoto` on each screen with this layout, so the bar
  // stands still between them.
  return (
    <Step
      {...step}
      progress={getValueProcessStep('AddPhoto')}
      enableScrollViewBody
      subTitle={
        <View style={styles.texts}>
          <BodyText>{text}</BodyText>
          {hasRules && (
            <BodyText fontFamily={STYLES.FONT_WORKSANS_SB}>
              <InlineLink onPress={() => navigation.navigate('UploadPhotoRules')}>
                {getDico('see_the_rules')}
              </InlineLink>
            </BodyText>
          )}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  texts: {marginTop: SPACING.SPACE_8, gap: SPACING.SPACE_8},
})
