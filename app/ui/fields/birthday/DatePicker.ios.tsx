/*
 * Shows the system's spinner under the same props as the three wheels, which it replaces on iOS.
 */
import DateTimePicker from '@react-native-community/datetimepicker'
import {STYLES} from '#/app/config/theme'
import {translator} from '#/app/i18n/translator'
import type {DatePickerProps} from './DatePicker'

/**
 * The maximum date keeps the promise of `DatePickerProps` that no day after today is reported.
 */
export const DatePicker = ({date, onChange}: DatePickerProps) => (
  <DateTimePicker
    mode="date"
    display="spinner"
    themeVariant="light"
    textColor={STYLES.PASTEL_GREEN_2}
    locale={translator.locale}
    value={date}
    maximumDate={new Date()}
    onValueChange={(_, picked) => onChange(picked)}
  />
)
