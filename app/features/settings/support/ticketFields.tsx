/*
 * Loads the ticket categories and provides the fields that both support forms share. useCategories
 * requests the list and reads it from the app's store, where CategoryField also finds the progress
 * and the error. The options still come as a prop, because the member's form puts a placeholder
 * before them.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAppSelector, useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {
  Field,
  type FieldBinding,
  FieldError,
  InlineLink,
  InputBordered,
  PickerBordered,
  type PickerOption,
  SmallText,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import {getTicketCategories} from '#/core/store/actions/support'
import {Waiting} from '../SettingsPage'
import type {Categories} from './ticket'

/**
 * One shared array, since a new [] in the selector would differ at each run and cause needless
 * renders.
 */
const NONE: Categories = []

/** The subjects of a ticket. They are reloaded whenever a form opens. */
export function useCategories() {
  const dispatch = useDispatch()
  // An effect may return only a cleanup function, so void discards what dispatch returns.
  useEffect(() => void dispatch(getTicketCategories()), [dispatch])
  return useAppSelector(state => state.ticketCategory.categories ?? NONE)
}

export function CategoryField({options}: {options: Categories}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  // The waiting sign needs an empty list, so a reload with categories present isn't shown. The
  // error appears even beside an older list, and its link repeats the request.
  const {isFetching, error} = useAppSelector(state => state.ticketCategory)
  return (
    <>
      <Field
        name="category"
        component={PickerBordered}
        data={options as PickerOption[]}
        accessibilityLabel="category"
        newModal
        newStyleError
      />
      {!options.length && isFetching && (
        <View>
          <Waiting size={24} />
        </View>
      )}
      {!isFetching && Boolean(error) && (
        <SmallText role="alert" color={STYLES.ERROR_COLOR_1}>
          {`${getDico('error_service_unavailable')}. `}
          <InlineLink onPress={() => dispatch(getTicketCategories())}>{getDico('re_check')}</InlineLink>
        </SmallText>
      )}
    </>
  )
}

interface TicketInputProps extends FieldBinding<string> {
  placeholder: string
  type?: 'email'
  multiline?: boolean
}

/**
 * An error appears only after the field has been touched, so a newly opened form doesn't start
 * with errors.
 */
export const TicketInput = (props: TicketInputProps) => (
  <View>
    <InputBordered {...props} containerStyle={styles.box} inputStyle={props.multiline && styles.message} />
    {props.meta.touched && Boolean(props.meta.error) && (
      <FieldError text={props.meta.error} containerStyle={styles.error} textStyle={styles.errorText} />
    )}
  </View>
)

const styles = StyleSheet.create({
  box: {backgroundColor: STYLES.WHITE},
  message: {height: 140},
  error: {alignItems: 'flex-start', marginTop: SPACING.SPACE_8, backgroundColor: STYLES.TRANSPARENT},
  errorText: {color: STYLES.RED, textAlign: 'left'},
})
