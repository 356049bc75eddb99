/*
 * Shows a birth date either as an age under a cake or as a picker, with a notice below. The date
 * belongs to the parent and travels as a "YYYY-MM-DD" string, which is turned into a Date for the
 * picker and back again when one is picked. An empty field is given a default date after mounting,
 * so that the form holds what the picker shows even if nobody turns it.
 */
import dayjs from 'dayjs'
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native'
import {SPACING, STYLES} from '#/app/config/theme'
import {inSentence} from '#/app/helpers/text/texts'
import {caculateAge} from '#/app/helpers/time/birthday'
import {useDictionary} from '#/app/i18n/useDictionary'
import {InlineLink} from '../../kit/primitives/InlineLink'
import {BaseText, HeadingText, TitleText} from '../../kit/primitives/textStyles'
import {Hint} from '../../kit/widgets/Hint'
import {useFirstValue} from '../binding'
import {Cake} from './Cake'
import {DatePicker} from './DatePicker'

/**
 * Both the picker's fallback and the value written into an empty field. They have to be the same
 * date, or the form would store another day than the one on screen.
 */
const DEFAULT_DATE = '1990-01-01'

interface BirthdayFieldProps {
  /** "YYYY-MM-DD". Without `onChange` the date is only shown. */
  input: {value?: string; onChange?: (date: string) => void}
  /** Shows the age in place of the picker. */
  isShowAge?: boolean
  /** The notice offers to write to the customer service. */
  isContactService?: boolean
  onContactService?: () => void
  textColor?: string
  customStyleWrap?: StyleProp<ViewStyle>
  customStyleBoxDate?: StyleProp<ViewStyle>
}

/**
 * If the age can't be computed, as for an empty birthday, it is NaN and only the cake is shown.
 */
function Age({birthday}: {birthday?: string}) {
  const {getDico} = useDictionary()
  const age = caculateAge(birthday)
  return (
    <>
      <Cake />
      {!Number.isNaN(age) && (
        <>
          <HeadingText style={styles.lead}>{getDico('i_have')}</HeadingText>
          <TitleText size={40} lineHeight={48}>{`${age} ${getDico('years_old')}`}</TitleText>
        </>
      )}
    </>
  )
}

export function BirthdayField(props: BirthdayFieldProps) {
  // The empty function lets the hook below run for a date that is only shown: the default then
  // goes nowhere, and `Age` still gets the empty value.
  const {value, onChange = () => {}} = props.input
  const {getDico} = useDictionary()
  useFirstValue({value, onChange}, DEFAULT_DATE)

  // Until the default has come back through `input`, the picker needs a fallback: dayjs would read
  // undefined as the present moment and "" as an invalid date.
  return (
    <View style={props.customStyleWrap}>
      <View style={[styles.box, props.customStyleBoxDate]}>
        {props.isShowAge ? (
          <Age birthday={value} />
        ) : (
          <DatePicker
            date={dayjs(value || DEFAULT_DATE).toDate()}
            onChange={date => onChange(dayjs(date).format('YYYY-MM-DD'))}
          />
        )}
      </View>
      <Hint color={props.textColor}>
        {props.isContactService ? (
          <BaseText>
            {getDico('your_age_cannot_changed_you_need_update_contact_our')}{' '}
            <InlineLink onPress={props.onContactService} style={styles.link}>
              {inSentence(getDico('customer_service'))}
            </InlineLink>
          </BaseText>
        ) : (
          getDico('description_my_age')
        )}
      </Hint>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {alignItems: 'center'},
  lead: {marginTop: SPACING.SPACE_16},
  link: {fontFamily: STYLES.FONT_WORKSANS_B},
})
