/*
 * Explains a contact filter in a dialog with two lines, one about who may make contact and one, in
 * the error colour, that is the same for each filter. The caller picks the filter by its key and
 * decides whether a button leads on to the list of countries. The dialog holds no state:
 * visibility and both reactions belong to the parent.
 */
import {StyleSheet, View} from 'react-native'
import {capitalize, type TextKey, type TYPE_FILTER} from '#/app/helpers/appUtils'
import {useDictionary} from '#/app/hooks/appHooks'
import {Icon, IconInBox, SmallText, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {ExplanationCard} from '../ExplanationCard'

export interface Description {
  typeDescription: keyof typeof TYPE_FILTER
  /** Shows only the information. Otherwise there is a button that opens the list of countries. */
  isDisplayInfor: boolean
}

/**
 * The Record type demands a pair for each key of TYPE_FILTER, so a new filter type doesn't compile
 * until it has its texts here.
 */
const TEXTS: Record<Description['typeDescription'], [title: TextKey, whoMay: TextKey]> = {
  COUNTRY_FILTER: ['country_filter', 'description_1_country_filter'],
  AGE_FILTER: ['age_filter', 'description_1_age_filter'],
  PHOTO_FILTER: ['photo_filtre', 'description_1_photo_filter'],
}

interface DescriptionProps extends Description {
  visible: boolean
  onDismiss: () => void
  onPressSelectCountry: () => void
}

/**
 * The text takes the width left beside the dot, so a long translation wraps there instead of
 * running out of the row.
 */
const Line = ({color, text}: {color: string; text: string}) => (
  <View style={styles.line}>
    <View style={[styles.dot, {backgroundColor: color}]} />
    <SmallText style={styles.text}>{text}</SmallText>
  </View>
)

/** Explains which members can make contact while the filter is on. */
export function DescriptionCountryFilterModal({visible, onDismiss, ...props}: DescriptionProps) {
  const {getDico} = useDictionary()
  // Only the title and the first line depend on the filter.
  const [title, whoMay] = TEXTS[props.typeDescription]
  // The button can still be pressed while the dialog is fading out.
  const select = () => visible && props.onPressSelectCountry()
  return (
    <ExplanationCard
      visible={visible}
      onDismiss={onDismiss}
      picture={
        <IconInBox>
          <Icon name="IconCountryFilterMyAccount" />
        </IconInBox>
      }
      title={capitalize(getDico(title))}
      action={props.isDisplayInfor ? undefined : {title: 'my_account_select_countries', onPress: select}}
    >
      <Line color={STYLES.PASTEL_GREEN_1} text={getDico(whoMay)} />
      <Line color={STYLES.ERROR_COLOR_1} text={getDico('description_2_country_filter')} />
    </ExplanationCard>
  )
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', gap: SPACING.SPACE_12},
  dot: {width: 8, height: 8, marginTop: 6, borderRadius: 4},
  text: {flex: 1},
})
