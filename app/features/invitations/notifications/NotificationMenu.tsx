/*
 * Draws the three-dot popup of one notification row and carries out its options. Each option
 * closes the popup first, and then opens the conversation, reports why that can't be done yet, or
 * dispatches the block. Whether the message option is present at all is decided by
 * isContactCapable.
 */
import {useState} from 'react'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {Glyph, Icon, PopupOptions, STYLES} from '#/app/ui/kit/uiKit'
import type {Notification} from '#/core/model/notification'
import {blockPerson} from '#/core/store/actions/blocking'
import {displayError} from '#/core/store/actions/notices'
import {openConversation} from '../members'
import {isContactCapable} from './notificationRules'

/** The menu to write to the sender of a notification, or to block them. */
export function NotificationMenu({item, isWoman}: {item: Notification; isWoman: boolean}) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const [isOpen, setOpen] = useState(false)
  // Both options stay visible for such a sender, but greyed and disabled. A notification without a
  // sender passes this test, and block then only closes the popup.
  const disabled = item.from?.link === 'IGNORE'
  const color = disabled ? STYLES.GRAY_TEXT : STYLES.PASTEL_GREEN_2

  function write() {
    setOpen(false)
    // For a woman the state of the contact request isn't looked at. Others need an accepted
    // request.
    if (isWoman || item.requestedContact === 'accepted') openConversation(item)
    else if (item.requestedContact === 'not-allow') dispatch(displayError('wait_for_her_response_your_contact_request'))
  }

  function block() {
    setOpen(false)
    if (item.from?.uuid) dispatch(blockPerson(item.from.uuid))
  }

  return (
    <PopupOptions
      accessibilityLabel="option"
      trigger={<Glyph name="dots-horizontal" size={20} color={STYLES.GRAY_COLOR_2} />}
      position="bottomLeft"
      open={isOpen}
      onOpen={() => setOpen(true)}
      onDismiss={() => setOpen(false)}
      options={[
        isContactCapable(item) && {
          label: getDico('message'),
          iconLeft: <Icon name="IconDiscuss" width={16} height={16} color={color} />,
          disabled,
          onAction: write,
        },
        {label: getDico('block'), iconLeft: <Icon name="IconBan" color={color} />, disabled, onAction: block},
      ]}
    />
  )
}
