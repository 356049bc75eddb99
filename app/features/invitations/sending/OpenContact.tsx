import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {keepUnsentText, selectIsMan, selectIsPremium} from '#/app/helpers/appUtils'
import {useAppSelector, useAppStore, useDictionary} from '#/app/hooks/appHooks'
import {openPlans} from '#/app/navigation/appNavigation'
import {BtnGreen, BtnTextWhite, SPACING, TitleText} from '#/app/ui/kit/uiKit'
import type {MemberFields} from '#/core/model/member'
import {sameId} from '#/core/store/collections'
import {openConversation} from '../members'

/** The conversation that a woman opens with her own invitation while he is writing his. */
export function useOpenThread(recipient?: MemberFields | null, isWriting = true) {
  const id = useAppSelector(state =>
    selectIsMan(state) ? state.messages.data.find(({user}) => sameId(user.uuid, recipient?.uuid))?.id : undefined,
  )
  // An older conversation doesn't mean that they are in contact.
  const [known, setKnown] = useState(id)
  if (!isWriting && known !== id) setKnown(id)
  return isWriting && id !== known ? id : undefined
}

interface OpenContactProps {
  recipient: MemberFields
  threadId: number
  /** What he has written and not sent. It waits for him in the conversation. */
  text: string
  onLeave: () => void
}

/** Takes the place of an invitation that isn't needed: she has invited him first. */
export function OpenContact({recipient, threadId, text, onLeave}: OpenContactProps) {
  const {getDico} = useDictionary()
  const store = useAppStore()

  // Kept at once, because he may also close the sheet or go back.
  useEffect(() => {
    if (text.trim()) store.dispatch(keepUnsentText(recipient.uuid!, text))
  }, [store, recipient.uuid, text])

  function discuss() {
    onLeave()
    if (selectIsPremium(store.getState())) openConversation({from: recipient, threadId})
    else openPlans(store.getState())
  }

  return (
    <View style={styles.page}>
      <TitleText textAlign="center">{getDico('you_can_chat_now')}</TitleText>
      <BtnGreen onPress={discuss} style={styles.button}>
        <BtnTextWhite>{getDico('chat_with_name', {name: recipient.name ?? ''})}</BtnTextWhite>
      </BtnGreen>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {gap: SPACING.SPACE_16, padding: SPACING.SPACE_16},
  button: {marginVertical: SPACING.SPACE_16},
})
