import {VelunoraClient} from '#/core/api/VelunoraClient'
import type {Message} from '#/core/model/conversation'

/** Loads the conversations after the latest `start` page by page, until `isEnough` returns true or there are no more. */
export async function loadThreads(isEnough: (page: Message[], all: Message[]) => boolean, start = 0) {
  const all: Message[] = []
  while (true) {
    const {messages: page} = await VelunoraClient.getInstance().getMessages({start: start + all.length})
    all.push(...page)
    if (!page.length || isEnough(page, all)) return all
  }
}
