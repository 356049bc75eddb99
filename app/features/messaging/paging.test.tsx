/*
 * Two components that render nothing run the paging hooks inside the real app and put each hook's
 * latest result in a module variable. The tests call `loadMore` and `loadOlder` on that variable
 * and compare the store or the hook's messages with what the service holds. Each render replaces
 * the variable, so it has to be read anew after a wait and not kept.
 */
import {useNavigation, useRoute} from '@react-navigation/native'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {allowTrouble, renderInApp, until} from '#/app/testing/renderInApp'
import {controls as network} from '#/platform/network'
import {useConversation} from './chat/useConversation'
import {AMINA, KARIM, PAGE, THREAD, threadIn} from './testing/chat'
import {useThreadPages} from './threads/useThreadPages'

/* jsdom has no layout, so no list reaches its end. These tests request the next page as the list would. */

let threads: ReturnType<typeof useThreadPages>
let chat: ReturnType<typeof useConversation>

const useScreen = (params: object): unknown => ({navigation: useNavigation(), route: {...useRoute(), params}})

function Threads() {
  threads = useThreadPages(useScreen({}) as ScreenProps<'Messages'>)
  return null
}

function Chat() {
  chat = useConversation(useScreen({uuid: KARIM, threadId: THREAD}) as ScreenProps<'Chat'>)
  return null
}

// Runs after failed tests too, so a test that stops between `goesOff` and `comesBack` doesn't
// leave the next one offline.
afterEach(network.comesBack)

test('without a network no more conversations are requested; with it the list continues where it ended', async () => {
  const app = await renderInApp(<Threads />, {as: 'karim'})
  const partners = () => app.state.messages.data.map(({user}) => user.uuid)
  await until(() => partners().length)
  await app.atRest()
  network.goesOff()
  await threads.loadMore()
  await app.atRest()
  expect(partners()).toHaveLength(20)

  network.comesBack()
  await threads.loadMore()
  await until(() => partners().length > 20)
  // The first number is the length, the second the count of different partners. A page added twice
  // would make them differ.
  expect([partners().length, new Set(partners()).size]).toEqual([24, 24])
})

test('when older messages fail to load, the newer ones stay; the next attempt adds the older ones once', async () => {
  allowTrouble(/socket hang up|ECONNRESET/)
  const words = Array.from({length: 30}, (_, place) => `Mot ${place}`)
  const app = await renderInApp(<Chat />, {
    as: 'amina',
    prepare(service) {
      // Empties the array in place, so the chat holds only the 30 numbered messages added below.
      threadIn(service).messages.length = 0
      for (const body of words) service.world.conversations.add(threadIn(service), {from: KARIM, to: AMINA, body})
    },
  })
  const shown = () => chat.messages.map(({body}) => body)
  await until(() => chat.status === 'ready')
  const firstPage = shown()

  app.service.failAlways(PAGE, {drop: 'request'})
  chat.loadOlder()
  await until(() => chat.hasOlderFailed)
  expect([chat.status, shown()]).toEqual(['ready', firstPage])

  app.service.recover()
  // Asks again at each check until 30 messages are there. The comparison below fails if a page was
  // added twice, since the list would then be longer than `words`.
  await until(() => {
    chat.loadOlder()
    return shown().length >= words.length
  })
  // The hook gives the newest message first, so the reversed list runs from "Mot 0" to "Mot 29".
  expect(shown().reverse()).toEqual(words)
})
