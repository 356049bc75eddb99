/*
 * Asks the member to type a given word before the account is deleted. `Form` wraps the dialog,
 * checks the input with `validate` and supplies `handleSubmit`, through which the danger button
 * reaches the parent's `onSubmit`. The deletion request itself is left to the parent.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {capitalize, getDico} from '#/app/helpers/appUtils'
import {Form, type FormInputs} from '#/app/ui/kit/higherOrderComponents'
import {CenterInfoModal, Field, Icon, IconInBox, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import type {FormValues} from '#/core/store/actions/forms'
import {type DialogProps, PageButton} from '../SettingsPage'
import {BorderInput, faultOfWord, Stressed} from '../typedWord'

/**
 * Looks the word up at each check, with the plain helper because a hook can't run outside a
 * component. Spaces around the typed word don't count, and a missing value is checked as empty
 * text.
 */
const validate = ({confirm}: FormValues) => ({confirm: faultOfWord(String(confirm ?? '').trim(), getDico('delete'))})

function Confirmation({visible, onDismiss, onSubmit, handleSubmit}: DialogProps & FormInputs & {onSubmit: () => void}) {
  // Set by the input through `setIsErrorInput`, so that the icon at the top changes colour
  // together with the field.
  const [isError, setError] = useState(false)
  // Must use the same key as `validate`, or the member would be told to type a word that isn't
  // accepted.
  const word = getDico('delete')
  return (
    <CenterInfoModal
      visible={visible}
      onDismiss={onDismiss}
      showAction={false}
      propsModal={{isKeyboardAvoidingView: true, keyboardVerticalOffset: 0}}
      title={capitalize(word)}
      icon={
        <IconInBox color={isError ? STYLES.RED_COLOR_3 : STYLES.ORANGE_COLOR_3}>
          <Icon name="IconDeleteAccount" color={isError ? STYLES.ERROR_COLOR_1 : STYLES.ORANGE_COLOR_4} />
        </IconInBox>
      }
    >
      <View style={styles.body}>
        <Stressed text={getDico('please_confirm_your_wish_to_delete_your_account', {word})} />
        <Field
          name="confirm"
          component={BorderInput}
          placeholder={getDico('write_delete_account', {word})}
          setIsErrorInput={setError}
        />
        <PageButton look="danger" title={capitalize(word)} onPress={handleSubmit(() => onSubmit())} />
        <PageButton look="plain" title={capitalize(getDico('cancel'))} onPress={onDismiss} />
      </View>
    </CenterInfoModal>
  )
}

export const DeleteAccountConfirmModal = Form({form: 'deleteAccountModal', validate})(Confirmation)

const styles = StyleSheet.create({body: {width: '100%', gap: SPACING.SPACE_16}})
