/*
 * Builds the bottom sheets in which a search gets its title, and the frame `SearchSheet` that the
 * sheet for deleting uses too. `TitleFields` is wrapped in two forms with different names, which
 * keeps a new title and a changed one apart in the store. On submit, the title passes `validate`
 * and goes to the caller's `onSubmit`; closing the sheet is left to the caller, through `visible`.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {getDico} from '#/app/helpers/appUtils'
import {useAppSelector} from '#/app/hooks/appHooks'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {
  BodyText,
  BottomModal,
  ButtonLoading,
  Field,
  HeadingText,
  InputBordered,
  ScrollView,
  SPACING,
  STYLES,
} from '#/app/ui/kit/uiKit'
import type {FormValues} from '#/core/store/actions/forms'

export interface SheetProps {
  visible: boolean
  onDismiss: () => void
}

/** The layout of the sheets that save, rename and delete a search. */
export const SearchSheet = (props: SheetProps & {heading: string; text: string; children: ReactNode}) => (
  <BottomModal visible={props.visible} onDismiss={props.onDismiss} showClose avoidKeyboard>
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.content}>
      <HeadingText role="heading" size={20} lineHeight={28} fontFamily={STYLES.FONT_WORKSANS_B} textAlign="center">
        {props.heading}
      </HeadingText>
      <BodyText textAlign="center" style={styles.text}>
        {props.text}
      </BodyText>
      {props.children}
    </ScrollView>
  </BottomModal>
)

interface TitleFieldsProps extends FormInputs {
  placeholder: string
  button: string
  /** The name of the form whose title must not be empty before the button is enabled. */
  waitsFor?: string
  onSubmit: (title: string) => void
}

function TitleFields({placeholder, button, waitsFor, onSubmit, handleSubmit}: TitleFieldsProps) {
  // Without `waitsFor` the button is enabled from the start, and an empty title is caught on
  // submit. With it, a form that has no values yet also counts as waiting. Two blanks enable the
  // button but still fail the validation.
  const isWaiting = useAppSelector(state => Boolean(waitsFor && !state.form[waitsFor]?.values.title))
  const isSending = useAppSelector(state => state.savedSearch.isFetching)
  // The "done" key of the keyboard submits as well, and the button's loading state doesn't cover
  // it. The check of `isSending` keeps a second request from starting.
  const submit = handleSubmit<{title: string}>(({title}) => isSending || onSubmit(title))
  return (
    <View style={styles.form}>
      <Field
        name="title"
        component={InputBordered}
        accessibilityLabel="search-title"
        placeholder={placeholder}
        borderColorError={STYLES.RED_COLOR_4}
        containerStyle={styles.pill}
        textInputProps={{returnKeyType: 'done', onSubmitEditing: submit}}
      />
      <ButtonLoading
        textButton={button}
        textTransform="none"
        disabled={isWaiting}
        loading={isSending}
        onPress={submit}
      />
    </View>
  )
}

/**
 * An empty string means no error. A missing title becomes '' first, and '  ' is trimmed to '', so
 * both get the message. Only the check trims: the title itself isn't changed here.
 */
const validate = ({title}: FormValues) => ({title: String(title ?? '').trim() ? '' : getDico('field_must_not_empty')})

/**
 * The form is mounted with its sheet, so that it is empty at each opening. The sheet stays open until the title is
 * saved.
 */
const NewTitle = Form({form: 'SaveFilter', validate})(TitleFields)
/**
 * This name must equal the `waitsFor` of the rename sheet, or its button would look at the wrong
 * form and stay disabled.
 */
const OtherTitle = Form({form: 'EditFilterName', validate})(TitleFields)

type TitleSheetProps = SheetProps & Pick<TitleFieldsProps, 'onSubmit'>

export const SaveFilter = ({onSubmit, ...sheet}: TitleSheetProps) => (
  <SearchSheet {...sheet} heading={getDico('save_my_search')} text={getDico('save_search_description')}>
    <NewTitle placeholder={getDico('enter_name_here')} button={getDico('to_safeguard')} onSubmit={onSubmit} />
  </SearchSheet>
)

/**
 * The old title fills the field and is also its placeholder, so it remains readable after the
 * field is cleared. A search whose title is '' gets the general hint.
 */
export const RenameSavedSearchSheet = ({title, onSubmit, ...sheet}: TitleSheetProps & {title: string}) => (
  <SearchSheet
    {...sheet}
    heading={getDico('description_advanced_9_search')}
    text={getDico('description_advanced_10_search')}
  >
    <OtherTitle
      initialValues={{title}}
      placeholder={title || getDico('give_name_to_save')}
      button={getDico('description_advanced_13_search')}
      waitsFor="EditFilterName"
      onSubmit={onSubmit}
    />
  </SearchSheet>
)

const styles = StyleSheet.create({
  // Leaves space for the focus ring around the field.
  scroll: {flexGrow: 0, flexShrink: 1, margin: -SPACING.SPACE_4},
  content: {padding: SPACING.SPACE_4},
  text: {marginTop: SPACING.SPACE_8},
  form: {gap: SPACING.SPACE_16, marginTop: SPACING.SPACE_24},
  pill: {borderRadius: 1000},
})
