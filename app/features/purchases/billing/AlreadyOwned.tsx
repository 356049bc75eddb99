/*
 * Turns each product id reported through `ownedItems` into a dialog, whose confirm button starts a
 * restore for a pass, while for a pack there is no confirm button and the dialog can only be
 * dismissed.
 */
import {useEffect, useState} from 'react'
import {useDictionary} from '#/app/config/appHooks'
import {ANALYTIC_EVENTS} from '#/app/config/appUtils'
import {BodyText, ConfirmModal, LoadingOverlay} from '#/app/ui/kit/uiKit'
import {packKindOf} from './storePrices'
import {useRestore} from './useRestore'
import {ownedItems} from './useStorePurchase'

/** The store sells nothing twice to one account. Says so, and offers to restore the pass. */
export function AlreadyOwned() {
  const {getDico} = useDictionary()
  const [owned, setOwned] = useState<'pass' | 'pack'>()
  const {restore, isRestoring} = useRestore({clickEvent: ANALYTIC_EVENTS.CLICK_RESTORE})
  const close = () => setOwned(undefined)

  // What `add` returns becomes the effect's cleanup, so the listener lasts as long as the
  // component. A product that `packKindOf` doesn't recognise counts as a pass.
  useEffect(() => ownedItems.add(productId => setOwned(packKindOf(productId) ? 'pack' : 'pass')), [])

  const isPass = owned === 'pass'
  function onSubmit() {
    // `isPass` belongs to this render, so closing first doesn't change the test below.
    close()
    if (isPass) restore()
  }
  return (
    <>
      <ConfirmModal
        visible={Boolean(owned)}
        verticalBtn
        textHeader={getDico('store_already_owned')}
        submitBtnText={isPass ? getDico('restore') : undefined}
        cancelBtnText={isPass ? undefined : ''}
        onSubmit={onSubmit}
        onDismiss={close}
      >
        <BodyText textAlign="center">{getDico(isPass ? 'store_owned_pass' : 'store_owned_pack')}</BodyText>
      </ConfirmModal>
      <LoadingOverlay visible={isRestoring} />
    </>
  )
}
