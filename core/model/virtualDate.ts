import {convertTimeLocale} from '#/core/config/formatting'
import {copyFields, text, type Wire, type WireKeys} from './record'

/** A proposal, made in a conversation, to meet for a virtual date. */
export interface VirtualDate {
  id: number
  /** The member who proposed it, the one who was invited, and the conversation. */
  from: number
  to: number
  thread: number
  /** "created", "accepted", "refused", "cancel", "autocancel" or "finish" */
  status?: string
  updatedAt?: string
  createdAt?: string
  pseudoFrom?: string
  pseudoTo?: string
  timeLeft: number
  /** The member who cancelled, or 0. */
  cancelBy: number
  /** Only set if the date arrived in real time. */
  avatarFrom?: string
  subject?: string
}

const KEYS: WireKeys<VirtualDate> = {
  texts: {
    status: 'status',
    updatedAt: 'updated_at',
    createdAt: 'created_at',
    pseudoFrom: 'pseudo_from',
    pseudoTo: 'pseudo_to',
  },
}

const buildVirtualDate = (wire: Wire): VirtualDate =>
  copyFields<VirtualDate>(
    {
      id: Number(wire.id),
      from: Number(wire.id_from),
      to: Number(wire.id_to),
      thread: Number(wire.id_thread),
      timeLeft: Number(wire.time_left),
      cancelBy: Number(wire.cancel_by || 0),
    },
    wire,
    KEYS,
  )

export const buildVirtualDateFromJson = (wire: Wire): VirtualDate => ({
  ...buildVirtualDate(wire),
  updatedAt: convertTimeLocale(wire.updated_at as string),
  createdAt: convertTimeLocale(wire.created_at as string),
})

/** Converts the body of a real-time message about a virtual date. Its times are used unchanged. */
export function buildXmppVirtualDateFromJson(payload: Wire): VirtualDate {
  const wire = payload.virtualdate as Wire
  const date = {...buildVirtualDate(wire), subject: text(wire.subject) ?? ''}
  return copyFields<VirtualDate>(date, payload, {texts: {avatarFrom: 'avatar'}})
}
