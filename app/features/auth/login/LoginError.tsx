import {StyleSheet, View} from 'react-native'
import {useAppSelector} from '#/app/config/appHooks'
import {FieldError, STYLES} from '#/app/ui/kit/uiKit'
import {isStanding, type LoginFault} from './loginRules'

/** Why nobody was signed in. It has its room also while there is nothing to say, and goes when the fault is mended. */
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
