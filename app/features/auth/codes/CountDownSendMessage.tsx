/*
 * Alternates between a running countdown, in which the question shows the seconds left, and a link
 * that asks for another code. A press within the limit restarts the countdown and calls the
 * parent, which makes the request itself.
 */
import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {SmallText} from '#/app/ui/kit/uiKit'
import {countDownSecond} from '#/core/config/formatting'
import {displayError} from '#/core/store/actions/notices'
import type {LoginType} from '../login/loginRules'
import {TextLink} from './pieces'

const WAIT_SECONDS = 60
const MOST_RESENDS = 2

interface CountDownSendMessageProps {
  typeSend?: LoginType
  onPressResend: () => void
}

/** Offers a new code after a minute, twice. For a phone number the second one is given by a phone call. */
export function CountDownSendMessage({typeSend = 'PHONE_NUMBER', onPressResend}: CountDownSendMessageProps) {
  const dispatch = useDispatch()
  const {getDico} = useDictionary()
  const [time, setTime] = useState(WAIT_SECONDS)
  const [resends, setResends] = useState(0)

  const isCounting = time > 0
  // The effect depends on whether time is left, not on the time, so it doesn't start again at each
  // second.
  useEffect(() => (isCounting ? countDownSecond(WAIT_SECONDS, setTime) : undefined), [isCounting])

  function resend() {
    if (resends >= MOST_RESENDS) return void dispatch(displayError('can_send_new_code'))
    setResends(resends + 1)
    setTime(WAIT_SECONDS)
    onPressResend()
  }

  // At zero the text ends in "0s", which is cut off below. Translations must therefore end with
  // the time and "s".
  const question = getDico('havent_you_received_the_code', {time})
  const isCall = typeSend === 'PHONE_NUMBER' && resends > 0
  return (
    <View>
      <SmallText textAlign="center">{isCounting ? question : question.slice(0, -'0s'.length)}</SmallText>
      {!isCounting && <TextLink text={getDico(isCall ? 'make_a_phone_call' : 'resend')} onPress={resend} />}
    </View>
  )
}
