/*
 * Shows the button that opens the menu and holds what can follow from it: a report form, a
 * question before deleting the connection, or a block toggled at once. One state value, `shown`,
 * decides which of the three overlays is visible. Opening the menu, blocking and reporting each
 * have to pass a viewer check first, and the resulting changes are dispatched to the store.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useDictionary, useDispatch} from '#/app/hooks/appHooks'
import {useTurn} from '#/app/navigation/appNavigation'
import {BodyText, ConfirmModal, Glyph, Icon, ReportForm, STYLES, Touchable} from '#/app/ui/kit/uiKit'
import {Utilisateur} from '#/core/model/member'
import {blockPerson, removeBlocklist, revertProfile} from '#/core/store/actions/blocking'
import {reportProfil} from '#/core/store/actions/profiles'
import {useViewerChecks} from '../useViewerChecks'
import {Menu} from './Menu'

export interface ProfileMenuProps {
  uuid: number
  profile?: Utilisateur | null
  isFetching?: boolean
  /** The viewer has blocked the member. */
  isBlocked?: boolean
  /** The viewer and the member are connected. */
  isAccepted?: boolean
  /**
   * Passed along with `uuid` when the connection is deleted; it may be undefined.
   */
  threadId?: number
}

/** The menu beside the name: delete the connection, block or unblock, report. */
export function ProfileMenu({uuid, profile, isFetching, isBlocked, isAccepted, threadId}: ProfileMenuProps) {
  const {getDico} = useDictionary()
  const dispatch = useDispatch()
  const passes = useViewerChecks()
  // A single value instead of three flags, so two overlays can't be requested at once. Undefined
  // means that all are closed.
  const [shown, setShown] = useState<'menu' | 'report' | 'delete'>()
  const close = () => setShown(undefined)

  // The menu closes before the check, so it is gone even if the check stops the block. Unblocking
  // needs no check.
  function toggleBlock() {
    close()
    // Without a loaded profile a member with just the `uuid` is built, so that unblocking works
    // before or without the profile data.
    if (isBlocked) dispatch(removeBlocklist({profil: profile ?? new Utilisateur({uuid}), time: new Date()}))
    else if (passes('face')) dispatch(blockPerson(uuid))
  }

  // React batches both updates from one press and the last one wins, so the menu gives way to the
  // form. If the check fails, only the closing remains.
  function report() {
    close()
    if (passes('face')) setShown('report')
  }

  // Runs from the confirm button of the dialog, not from the menu entry, which only asks the
  // question.
  function deleteConnection() {
    close()
    dispatch(revertProfile(uuid, threadId))
  }

  return (
    <>
      <Touchable
        accessibilityLabel="menu"
        accessibilityHint={getDico('more_options')}
        disabled={isFetching}
        hitSlop={10}
        onPress={() => passes('photo') && setShown('menu')}
      >
        <Glyph name="dots-horizontal" size={36} color={STYLES.WHITE} />
      </Touchable>
      <Menu
        visible={shown === 'menu'}
        onDismiss={close}
        options={[
          isAccepted && {
            title: getDico('delete_connection'),
            description: getDico('delete_connection_description'),
            icon: <Icon name="IconDelete" iconOutline size={20} />,
            // Replaces 'menu' directly, which hides the sheet without a separate call to `close`.
            action: () => setShown('delete'),
          },
          {
            title: getDico(isBlocked ? 'unblock_this_person' : 'add_to_my_blacklist'),
            description: getDico('block_user_description'),
            icon: <Icon name="IconBan" right width={20} height={20} />,
            action: toggleBlock,
          },
          {
            title: getDico('report_abuse'),
            description: getDico('report_abuse_description'),
            icon: <Icon name="IconMapFlag" iconOutline width={20} height={20} />,
            action: report,
          },
        ]}
      />
      <ReportForm
        visible={shown === 'report'}
        about={uuid}
        onDismiss={close}
        toRequest={report => reportProfil({...report, to: uuid})}
      />
      <ConfirmModal
        visible={useTurn(shown === 'delete')}
        onDismiss={close}
        onSubmit={deleteConnection}
        redConfirm
        submitBtnText={getDico('delete_connection_confirm')}
        submitBtnTextStyle={styles.confirm}
        cancelBtnText=""
      >
        <BodyText size={18} textAlign="center">
          {getDico('delete_connection_confirm_description')}
        </BodyText>
      </ConfirmModal>
    </>
  )
}

const styles = StyleSheet.create({confirm: {fontSize: 16, textTransform: 'uppercase'}})
