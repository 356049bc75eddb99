import {listeners, type Unsubscribe} from '../listeners'
import {note, simulate} from '../simulation'

/** A message that the makers show over the app, with buttons that lead somewhere. */
export interface InAppMessageEvent {
  payload?: {deeplink?: string}
}

type InAppMessageEventName = 'show' | 'close' | 'auto_close' | 'click'

interface MemberChange {
  identifier?: string
  set?: Record<string, string | boolean | Date>
  remove?: string[]
  /** Forgets the member, as at a logout. */
  clear?: boolean
}

export interface InAppMessages {
  setFonts(regular: string, bold: string): void
  on(event: InAppMessageEventName, hear: (event: InAppMessageEvent) => void): Unsubscribe
  /** On from the start: messages wait until the app can deal with their buttons. */
  setDoNotDisturb(on: boolean): void
  onPushDisplayed(hear: (event: object) => void): Unsubscribe
  installationId(): Promise<string>
  /** Updates the facts about the member by which the makers choose their messages. May reject. */
  editMember(change: MemberChange): Promise<void>
}

const events = {
  show: listeners<[InAppMessageEvent]>(),
  close: listeners<[InAppMessageEvent]>(),
  auto_close: listeners<[InAppMessageEvent]>(),
  click: listeners<[InAppMessageEvent]>(),
}
const displays = listeners<[object]>()
const changes: MemberChange[] = []
let doNotDisturb = true
let waiting: InAppMessageEvent[] = []

export const inAppMessages: InAppMessages = {
  setFonts() {},
  on: (event, hear) => events[event].add(hear),
  setDoNotDisturb(on) {
    doNotDisturb = on
    if (on) return
    const held = waiting
    waiting = []
    for (const message of held) events.show.tell(message)
  },
  onPushDisplayed: displays.add,
  installationId: async () => 'simulated-installation',
  async editMember(change) {
    note(changes, change)
  },
}

export const controls = simulate('inAppMessages', {
  shows(message: InAppMessageEvent = {}) {
    if (doNotDisturb) waiting.push(message)
    else events.show.tell(message)
  },
  closes: (byItself = false) => events[byItself ? 'auto_close' : 'close'].tell({}),
  isClicked: (deeplink?: string) => events.click.tell({payload: {deeplink}}),
  displaysPush: displays.tell,
  changes,
})
