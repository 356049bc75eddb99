/*
 * Loads GIFs for the list to choose from and for the messages of a conversation, and writes their
 * pictures into those messages. A request by id first stores the GIFs it receives; then the known
 * ones are read back from the store and put into the open conversation and its cached copy. A
 * timer runs beside the request and does the same after a limit, so that a slow answer doesn't
 * keep the conversation hidden. A single new message takes a shorter way, through a plain async
 * function that leaves storing the GIF to its caller.
 */
import {call, cancel, delay, fork, put, select} from 'typed-redux-saga'
import {VelunoraClient} from '#/core/api/VelunoraClient'
import {type GifImages, MessageDetail} from '#/core/model/conversation'
import {
  type Gif,
  getGifListAttempt,
  getGifListError,
  getGifListSuccess,
  getGifsByIdAttempt,
  getGifsByIdError,
  getGifsByIdSuccess,
} from '#/core/store/actions/gifs'
import {
  MessageActionsTypes,
  syncMessageDetailIntoStore,
  updateMessageDetailAttempt,
  updateMessageDetailSuccess,
} from '#/core/store/actions/messages'
import {sameId} from '#/core/store/collections'
import type {RootState} from '#/core/store/rootReducer'
import {quietFailure, request} from './request'
import {type ActionOf, latest} from './watching'

const FAILED = 'Has error while get gifs!'

/**
 * The key may be undefined so that a message without a GIF can be looked up without a check; it
 * finds nothing unless a GIF without an id was put in.
 */
type Pictures = ReadonlyMap<string | undefined, GifImages>

function withPictures(message: MessageDetail, pictures: Pictures) {
  const {options, parentMessage} = message
  const [own, quoted] = [pictures.get(options?.giphy), pictures.get(parentMessage?.giphy)]
  // Returns the same object when there is nothing to add, so an unchanged message keeps its
  // identity.
  if (!own && !quoted) return message
  // Builds a new MessageDetail, because a spread alone would give a plain object without the
  // class. A picture that is missing spreads as undefined and leaves that part of the message as
  // it was.
  return new MessageDetail({
    ...message,
    ...(own && {options: {...options, giphyImages: own}}),
    ...(quoted && {parentMessage: {...parentMessage, giphyImages: quoted}}),
  })
}

/** Adds the GIFs' pictures to the open conversation, which is shown only then, and to its cached copy. */
export function* passGifDataToMessage(gifs: readonly Gif[]) {
  yield* put(updateMessageDetailAttempt(true))
  const {messageDetail, sharedInfo} = yield* select((state: RootState) => state)
  const {data: conversation} = messageDetail
  // With no open conversation there is nothing to complete. The GIFs themselves are already in the
  // store by then.
  if (!conversation?.messages) return

  const pictures: Pictures = new Map(gifs.map(({id, images}) => [id, images]))
  const messages = conversation.messages.map(message => withPictures(message, pictures))
  const complete = {...conversation, messages}
  yield* put(updateMessageDetailSuccess(complete))

  const [newest] = messages
  if (!newest) return
  // The partner is whoever of the two isn't the signed-in member. If 2001 is signed in and the
  // newest message goes from 3001 to 2001, the copy is stored under 3001.
  const partner = sameId(newest.from, sharedInfo.uuid) ? newest.to : newest.from
  yield* put(syncMessageDetailIntoStore(Number(partner), complete))
}

/** The pictures of the GIF in a new message. `newData` is set if the GIF was not known before. */
export async function getGifDataFromNewMessage(gifList: readonly Gif[], gifId: string) {
  const known = gifList.find(({id}) => id === gifId)
  if (known) return {newData: null, giphyImages: known.images}
  // A failed request is not caught here, so the caller has to deal with the rejection.
  const newData = await VelunoraClient.getInstance().getGifById(gifId)
  return {newData, giphyImages: newData.images}
}

/**
 * A failure ends in actions rather than in an error, so completeConversation goes on to its last
 * step in either case.
 */
const fetchGifs = request({
  attempt: () => getGifsByIdAttempt(),
  ask: (client, {gifIds}: ActionOf<typeof MessageActionsTypes.GET_GIFS_BY_ID>) => client.getGifsById(gifIds),
  success: gifs => getGifsByIdSuccess(gifs),
  ...quietFailure(getGifsByIdError, FAILED),
})

/** How long a conversation is held back for its GIFs, in milliseconds. */
export const GIFS_LIMIT = 5000

/**
 * Reads from the store, not from the answer, so GIFs that were loaded earlier are included, and a
 * failed request still leaves those to show.
 */
function* passKnownGifs() {
  const known = yield* select(({gifsById}: RootState) => gifsById.data)
  yield* call(passGifDataToMessage, known)
}

function* passKnownGifsSoon() {
  yield* delay(GIFS_LIMIT)
  yield* call(passKnownGifs)
}

/** The conversation is shown only after this, so it must end soon, with or without all GIFs. */
function* completeConversation(action: ActionOf<typeof MessageActionsTypes.GET_GIFS_BY_ID>) {
  // The timer must be forked before the request, as the call below blocks until the answer is
  // there. Being attached, it is also cancelled when a newer request replaces this run.
  const impatience = yield* fork(passKnownGifsSoon)
  yield* call(fetchGifs, action)
  // Stops the timer if the answer came in time. If the timer has already fired, this does nothing,
  // and the next step updates the shown conversation once more.
  yield* cancel(impatience)
  yield* call(passKnownGifs)
}

export function* gifsSaga() {
  yield* latest(
    MessageActionsTypes.GET_GIF_LIST,
    request({
      attempt: () => getGifListAttempt(),
      ask: (client, {limit, offset, search}) => client.getGifList(limit, offset, search),
      success: gifs => getGifListSuccess(gifs),
      ...quietFailure(getGifListError, FAILED),
    }),
  )
  yield* latest(MessageActionsTypes.GET_GIFS_BY_ID, completeConversation)
}
