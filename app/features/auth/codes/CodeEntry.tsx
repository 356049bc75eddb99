import {type ReactNode, useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDictionary, useDispatch, useSliceChange, useSmsCode} from '#/app/hooks/appHooks'
import {LoadingCheckCodeSms} from '#/app/ui/icons/LoadingCheckCodeSms'
import {BodyText, Field, InputCode, SPACING, STYLES} from '#/app/ui/kit/uiKit'
import {changeForm} from '#/core/store/actions/forms'
import {displayError} from '#/core/store/actions/notices'
import type {LoginType} from '../login/loginRules'
import {CountDownSendMessage} from './CountDownSendMessage'
import {mayTryCode, type StorageKeys} from './codeRequests'
import {fullCodeOf} from './codeRules'
import {Card, TextLink} from './pieces'

const TURN_MS = 2000

interface CodeEntryProps {
  /** The name of the surrounding form. */
  form: string
  /** The storage keys that count the attempts. */
  limits: StorageKeys
  /** The sentence before the number or address. */
  lead: string
  target: string
  typeSend?: LoginType
  isChecking: boolean
  /** Shown above the boxes. */
  error?: ReactNode
  /** Called with each complete code, unless the limit is reached. */
  onCode: (code: string) => void
  onModify: () => void
  onPressResend: () => void
}

/**
 * Shows where the code was sent, and has the boxes to enter it. There is no button: the last digit submits the code.
 */
export function CodeEntry({form, limits, isChecking, onCode, ...props}: CodeEntryProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const otp = useSmsCode()

  // If the screen is still open after a check, the code was refused, so the boxes are emptied for another one.
  const beginAnew = useEffectEvent(() => dispatch(changeForm(form, 'checkCode', '')))
  useEffect(() => {
    if (!isChecking) beginAnew()
  }, [isChecking])

  useSliceChange(
    'form',
    async forms => {
      if (await mayTryCode(limits)) onCode(fullCodeOf(forms[form]?.values))
      else {
        dispatch(displayError('send_code_max_time'))
        beginAnew()
      }
    },
    (now, before) => {
      const code = fullCodeOf(now[form]?.values)
      return Boolean(code) && code !== fullCodeOf(before[form]?.values)
    },
  )

  return (
    <View style={styles.entry}>
      <View style={styles.target}>
        <BodyText textAlign="center">{props.lead}</BodyText>
        <BodyText textAlign="center" fontFamily={STYLES.FONT_WORKSANS_SB} style={styles.address}>
          {props.target}
        </BodyText>
        <TextLink text={getDico('modify')} onPress={props.onModify} />
      </View>
      <Card style={styles.card}>
        {props.error}
        <Field name="checkCode" component={InputCode} otp={otp} blackTheme customStyleWrap={styles.box} />
        <CountDownSendMessage typeSend={props.typeSend} onPressResend={props.onPressResend} />
      </Card>
      <View role={isChecking ? 'progressbar' : undefined} style={styles.ring}>
        {isChecking && <LoadingCheckCodeSms duration={TURN_MS} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  entry: {gap: SPACING.SPACE_16},
  target: {alignItems: 'center'},
  address: {maxWidth: '100%'},
  card: {paddingHorizontal: SPACING.SPACE_12},
  // Four boxes are wider than the card on the smallest phones.
  box: {flexShrink: 1},
  ring: {height: 24},
})
