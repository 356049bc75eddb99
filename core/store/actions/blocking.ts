/*
 * Builds the action objects for two ways to part members: hiding, which has its own table of
 * types, and blocking, which comes with a paged list and can be taken back. A request action
 * carries what the work needs; the attempt, success and failure actions beside it report how that
 * work went. The creators only return objects, so nothing happens until one is dispatched. The `as
 * const` on the tables and results keeps each `type` a literal: if it widened to string, a switch
 * on `type` could no longer narrow an action to its own fields.
 */
import type {Confirmation} from '#/core/api/outcome'
import type {BlocklistItem} from '#/core/model/member'
import type {Id} from '#/core/store/collections'

/** One member hides another: neither can find the other any more. */
export const RevertProfileActionTypes = {
  REVERT_PROFILE: 'REVERT_PROFILE',
  REVERT_PROFILE_ATTEMPT: 'REVERT_PROFILE_ATTEMPT',
  REVERT_PROFILE_SUCCESS: 'REVERT_PROFILE_SUCCESS',
  REVERT_PROFILE_FAIL: 'REVERT_PROFILE_FAIL',
  ADD_RECEIVED_REVERT: 'ADD_RECEIVED_REVERT',
  REMOVE_RECEIVED_REVERT: 'REMOVE_RECEIVED_REVERT',
} as const

/** `threadId` is the conversation with the hidden member, if there is one. */
export interface HiddenMember {
  /**
   * Typed `unknown`, so its shape has to be checked before anything can be read from it.
   */
  result: unknown
  uuid: Id
  threadId?: Id
}

/**
 * Without a conversation, `threadId` is still a key of the action, with the value undefined: test
 * the value, not whether the key exists.
 */
export const revertProfile = (uuid: Id, threadId?: Id) =>
  ({type: RevertProfileActionTypes.REVERT_PROFILE, uuid, threadId}) as const
export const revertProfileAttempt = () => ({type: RevertProfileActionTypes.REVERT_PROFILE_ATTEMPT}) as const
export const revertProfileSuccess = (data: HiddenMember) =>
  ({type: RevertProfileActionTypes.REVERT_PROFILE_SUCCESS, data}) as const
export const revertProfileFail = (error: string) =>
  ({type: RevertProfileActionTypes.REVERT_PROFILE_FAIL, error}) as const
/** The members who have just hidden the signed-in one. */
export const addReceivedRevert = (uuids: number[]) =>
  ({type: RevertProfileActionTypes.ADD_RECEIVED_REVERT, uuids}) as const
/**
 * Takes one id where its counterpart above takes an array: three members can be added by one
 * action but need three to be removed.
 */
export const removeReceivedRevert = (uuid: Id) =>
  ({type: RevertProfileActionTypes.REMOVE_RECEIVED_REVERT, uuid}) as const

/**
 * GET_BLOCKPERSON is what `blockPerson` sends, so it asks for a block and not for data about a
 * member.
 */
export const BlocklistActionsTypes = {
  GET_BLOCKLIST: 'GET_BLOCKLIST',
  GET_BLOCKLIST_ATTEMPT: 'GET_BLOCKLIST_ATTEMPT',
  GET_BLOCKLIST_SUCCESS: 'GET_BLOCKLIST_SUCCESS',
  GET_BLOCKLIST_ERROR: 'GET_BLOCKLIST_ERROR',
  CLEAN_BLOCKLIST: 'CLEAN_BLOCKLIST',
  GET_BLOCKPERSON: 'GET_BLOCKPERSON',
  GET_BLOCKPERSON_ATTEMPT: 'GET_BLOCKPERSON_ATTEMPT',
  GET_BLOCKPERSON_SUCCESS: 'GET_BLOCKPERSON_SUCCESS',
  GET_BLOCKPERSON_ERROR: 'GET_BLOCKPERSON_ERROR',
  REMOVE_BLOCKLIST: 'REMOVE_BLOCKLIST',
  REMOVE_BLOCKLIST_ATTEMPT: 'REMOVE_BLOCKLIST_ATTEMPT',
  REMOVE_BLOCKLIST_SUCCESS: 'REMOVE_BLOCKLIST_SUCCESS',
  REMOVE_BLOCKLIST_ERROR: 'REMOVE_BLOCKLIST_ERROR',
  CLEAR_REMOVE_BLOCKLIST: 'CLEAR_REMOVE_BLOCKLIST',
  REMOVE_BLOCK_BY_UUID: 'REMOVE_BLOCK_BY_UUID',
} as const

/** Requests a page of the list, or its beginning after `lockUserId` was blocked. */
export interface BlocklistQuery {
  start?: number
  size?: number
  lockUserId?: Id
}

/** After a block, the beginning of the list comes with the blocked member. */
export type Blocklist = BlocklistItem[] | {lockUserId: string; blocklist: BlocklistItem[]}

/**
 * Called without arguments, it leaves `params` undefined, so a handler has to allow for that
 * before it reads `start` or `size`.
 */
export const getBlocklist = (params?: BlocklistQuery) => ({type: BlocklistActionsTypes.GET_BLOCKLIST, params}) as const
/**
 * The caller sets the flag, so this one type can switch the loading state both on and off.
 */
export const blocklistAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.GET_BLOCKLIST_ATTEMPT, isFetching}) as const
/**
 * `data` comes in two shapes: Array.isArray tells a plain page from the object that keeps its
 * items under `blocklist`.
 */
export const blocklistSuccess = (data: Blocklist) =>
  ({type: BlocklistActionsTypes.GET_BLOCKLIST_SUCCESS, data}) as const
export const blocklistError = (error: string) => ({type: BlocklistActionsTypes.GET_BLOCKLIST_ERROR, error}) as const
export const cleanBlocklist = () => ({type: BlocklistActionsTypes.CLEAN_BLOCKLIST}) as const

export const blockPerson = (uuid: Id) => ({type: BlocklistActionsTypes.GET_BLOCKPERSON, uuid}) as const
export const blockPersonAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.GET_BLOCKPERSON_ATTEMPT, isFetching}) as const
/**
 * The uuid travels beside the answer, so a reducer knows who was blocked without searching `data`.
 */
export const blockPersonSuccess = (data: Confirmation, uuid: Id) =>
  ({type: BlocklistActionsTypes.GET_BLOCKPERSON_SUCCESS, data, uuid}) as const
export const blockPersonError = (error: string) => ({type: BlocklistActionsTypes.GET_BLOCKPERSON_ERROR, error}) as const

/** Unblocks that member. */
export const removeBlocklist = (item: BlocklistItem) => ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST, item}) as const
export const removeBlocklistAttempt = (isFetching: boolean) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_ATTEMPT, isFetching}) as const
/**
 * As `data` is unknown, the uuid is what identifies the entry that is no longer blocked.
 */
export const removeBlocklistSuccess = (data: unknown, uuid: Id) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_SUCCESS, data, uuid}) as const
export const removeBlocklistError = (error: string) =>
  ({type: BlocklistActionsTypes.REMOVE_BLOCKLIST_ERROR, error}) as const
export const clearRemoveBlocklist = () => ({type: BlocklistActionsTypes.CLEAR_REMOVE_BLOCKLIST}) as const
/** For when one of the two has hidden the other: then unblocking is no longer possible. */
export const removeBlockByUuid = (uuid: Id) => ({type: BlocklistActionsTypes.REMOVE_BLOCK_BY_UUID, uuid}) as const
