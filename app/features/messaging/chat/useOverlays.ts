import {useCallback, useRef, useState} from 'react'
import type {EShowCallRequestModal} from '#/app/features/calls/permission/permissionRules'
import {useAppStore, useSliceChange} from '#/app/hooks/appHooks'
import type {MessageDetail} from '#/core/model/conversation'
import {closeEphemeralPicture} from '#/core/store/actions/ephemeralPictures'
import {sameData} from '#/core/store/collections'
import type {LocalFile} from '#/platform/photos/pictures'

export type Overlay =
  | {name: 'options' | 'deleteConnection' | 'reportMember' | 'reveal' | 'photoSource' | 'photoRequired' | 'callGuide'}
  | {name: 'callRequest'; modal: EShowCallRequestModal}
  | {name: 'photoPreview'; photo: LocalFile}
  | {name: 'reportMessage'; message: MessageDetail}

export type Overlays = ReturnType<typeof useOverlays>

/** Calls `onCall` when a call begins or changes its state. */
export function useCallChange(onCall: (action?: string) => void) {
  useSliceChange(
    'currentCall',
    ({data}) => onCall(data?.call?.action),
    ({data}, before) => Boolean(data?.call) && !sameData(data?.call, before.data?.call),
  )
}

/** The sheet or dialog over the conversation: never two at once, and none during a call. */
export function useOverlays() {
  const store = useAppStore()
  const [shown, show] = useState<Overlay>()
  const next = useRef<() => void>(undefined)

  function closeAll() {
    next.current = undefined
    show(undefined)
    if (store.getState().ephemeralPicture.open) store.dispatch(closeEphemeralPicture())
  }

  useCallChange(closeAll)

  /** Without `modal` it closes the dialog about calls, but no other. */
  const setShowCallRequest = useCallback(
    (modal?: EShowCallRequestModal) =>
      show(open => (modal ? {name: 'callRequest', modal} : open?.name === 'callRequest' ? undefined : open)),
    [],
  )
  const showOptions = useCallback(() => show({name: 'options'}), [])

  return {
    shown,
    show: show as (overlay: Overlay) => void,
    close: () => show(undefined),
    setShowCallRequest,
    showOptions,
    /** Closes the overlay and calls `goOn` once it has disappeared. The overlay needs `onModalHide` for this. */
    closeThen(goOn: () => void) {
      next.current = goOn
      show(undefined)
    },
    onModalHide() {
      const goOn = next.current
      next.current = undefined
      goOn?.()
    },
  }
}
