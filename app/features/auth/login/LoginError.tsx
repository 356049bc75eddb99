import {StyleSheet, View} from 'react-native'
import {useAppSelector} from '#/app/hooks/appHooks'
import {FieldError, STYLES} from '#/app/ui/kit/uiKit'
import {isStanding, type LoginFault} from './loginRules'

/** Shows why the sign-in failed, until the field with the error is changed. Keeps its height when empty. */
export function LoginError({form, fault}: {form: string; fault?: LoginFault}) {
  const isShown = useAppSelector(state => isStanding(state.form[form]?.values, fault))
  return (
    <View style={styles.room}>
      {isShown && fault && <FieldError text={fault.error} containerStyle={styles.error} />}
    </View>
  )
}

const styles = StyleSheet.create({
  room: {minHeight: 52, justifyContent: 'center'},
  error: {marginTop: 0, backgroundColor: STYLES.TRANSPARENT},
})
