/** The page that `conversation.ts` measures: the whole app. A plain release build can't be started signed in. */
import {NavigationService} from '#/app/navigation/NavigationService'
import {keyValueStore} from '#/platform/storage/keyValueStore'

const bench = {
  async start(stored: Record<string, unknown>) {
    await Promise.all(Object.entries(stored).map(([key, value]) => keyValueStore.setItem(key, String(value))))
    require('#/index')
  },
  openChat: (uuid: number, threadId: number) => NavigationService.navigate('Chat', {uuid, threadId}),
}

export type BenchPage = typeof bench

Object.assign(globalThis, {bench})
