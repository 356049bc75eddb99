/*
 * Helpers that let a test mount one conversation, write in it and report the partner. `openChat`
 * goes through `renderChat`, which mounts the screen with the given params and returns only after
 * the real-time connection is up. The other helpers act on whatever screen is rendered at that
 * moment, so a test opens a conversation before it calls them.
 */
import {useNavigation, useRoute} from '@react-navigation/native'
import {fireEvent, screen} from '@testing-library/react'
import {getDico} from '#/app/helpers/appUtils'
import type {ScreenProps} from '#/app/navigation/appNavigation'
import {renderInApp, type Start, until} from '#/app/testing/renderInApp'
import {pressFirst, pressText} from '#/app/testing/screenOnTop'
import type {Service} from '#/service'
import {ConversationScreen} from '../ConversationScreen'
import type {ChatRouteParams} from '../routes'

export const [AMINA, KARIM] = [2001, 3001]
export const THREAD = 500_001
export const PAGE = 'GET /api/v4/thread/{{threadId}}/{{uuid}}'

/**
 * The `!` only quiets the compiler: if the world holds no conversation between the two, the caller
 * fails on its first use of the result.
 */
export const threadIn = (service: Service) => service.world.conversations.between(AMINA, KARIM)!
export const input = () => screen.findByLabelText<HTMLTextAreaElement>('chat-input')

export async function say(text: string) {
  fireEvent.change(await input(), {target: {value: text}})
  await pressFirst('send')
}

function Chat(params: ChatRouteParams) {
  // `params` is written after the spread so that it replaces the params of the route in which the
  // test app mounts this component.
  const screen = {navigation: useNavigation(), route: {...useRoute(), params}}
  return <ConversationScreen {...(screen as unknown as ScreenProps<'Chat'>)} />
}

/**
 * Renders only the conversation. The whole app would render the feed beneath it, which takes longer than most tests.
 */
export async function renderChat(params: ChatRouteParams, start: Start) {
  const app = await renderInApp(<Chat {...params} />, start)
  await until(() => app.state.signin.isConnectedInRealTime)
  return app
}

/** Amina's conversation with Karim is open, with one message from him. */
export const openChat = (prepare?: (service: Service) => void, options: Record<string, string | number> = {}) =>
  renderChat(
    {uuid: KARIM, threadId: THREAD},
    {
      as: 'amina',
      prepare(service) {
        // The array is emptied in place, so "Salam" becomes the first message. The caller's
        // `prepare` runs last and can therefore add to this state or change it.
        threadIn(service).messages.length = 0
        service.world.conversations.add(threadIn(service), {from: KARIM, to: AMINA, body: 'Salam', options})
        prepare?.(service)
      },
    },
  )

/** Opens the report about the partner from the conversation's options, and fills it in. */
export async function writeReport() {
  await pressFirst('thread-menu')
  await pressText(getDico('report'))
  await pressText('Insultes')
  await pressFirst('submit')
  fireEvent.change(await screen.findByLabelText('textarea'), {target: {value: 'Il insulte. '.repeat(5)}})
}

export async function reportMember() {
  await writeReport()
  await pressFirst('submit-report')
}
