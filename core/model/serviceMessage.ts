import {copyFields, readEach, type Wire, type WireKeys} from './record'

export const ServiceMessageContentTypes = {
  C_MODULE_TITLE: 'C_MODULE_TITLE',
  C_MODULE_MEDIA: 'C_MODULE_MEDIA',
  C_MODULE_PARAGRAPH: 'C_MODULE_PARAGRAPH',
  C_MODULE_BUTTON: 'C_MODULE_BUTTON',
} as const
export type ServiceMessageContentTypes = keyof typeof ServiceMessageContentTypes

/** One block of a message: a title, a picture, a paragraph or a button. */
export interface ServiceMessageContent {
  type: ServiceMessageContentTypes
  content: {text?: string; image?: string; link?: string}
}

/** A message from the service's team. Its times are shown unchanged. */
export interface ServiceMessage {
  id: number
  title?: string
  type?: string
  campaignId?: number | string
  data?: unknown
  createdAt?: string
  /** Empty until the member has read it. */
  readedAt?: string | null
  endAt?: string
  contents: ServiceMessageContent[]
}

const CONTENT: WireKeys<ServiceMessageContent['content']> = {texts: {text: 'text', image: 'image', link: 'link'}}

const buildContent = ({type, content}: Wire) => ({
  type: type as ServiceMessageContentTypes,
  content: copyFields({}, (content ?? {}) as Wire, CONTENT, Boolean),
})

const KEYS: WireKeys<ServiceMessage> = {
  texts: {title: 'title', type: 'type', createdAt: 'createdAt', readedAt: 'readedAt', endAt: 'endAt'},
  numbers: {id: 'id'},
  asSent: {campaignId: 'campaignId', data: 'data'},
}

export function buildServiceMessageFromJson(wire: Wire): ServiceMessage {
  const message = {contents: readEach(wire.content || [], buildContent)} as ServiceMessage
  return copyFields(message, wire, KEYS)
}
