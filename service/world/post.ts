/** The JSON body of a chat stanza: a member's message or a command of the service. */
export interface ChatBody {
  type: string
  [field: string]: unknown
}

/** The JSON body of a pushed event about another member. */
export interface PushedEvent {
  type: string
  sub_type?: string
  [field: string]: unknown
}

/** Sends news to members' devices in real time. */
export interface Post {
  /** `from` is the member whom the news is about, if there is one. */
  chat(to: number, body: ChatBody, from?: number): void
  /** A step of a call, for the devices that are there now; `isMeant` may choose among them by their names. */
  call(to: number, body: ChatBody, from: number, isMeant?: (device: string) => boolean): void
  event(to: number, event: PushedEvent): void
  /** An e-mail or a text message: the service's console shows it. */
  letter(to: string, text: string): void
  /** A member's profile in the form that events carry, as `viewer` may see it. */
  profile(member: number, viewer: number): Record<string, unknown>
}
