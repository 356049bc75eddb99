/*
 * Turns a fixed set of bilingual letters into the messages that one member receives, in that
 * member's language and dated back from the moment of the call. Each call takes new ids and new
 * times, so the caller has to keep the result if a message is to stay the same; Notices does so
 * per member, which also fixes the language at the first request.
 */
import type {ServiceMessage} from '../state'
import {say, type Texts} from '../texts'
import {DAY} from '../time'

/**
 * There is no title kind here, because each letter's title is put before its blocks when the
 * message is built.
 */
type Block =
  | {type: 'C_MODULE_PARAGRAPH'; text: Texts}
  | {type: 'C_MODULE_MEDIA'; image: string}
  | {type: 'C_MODULE_BUTTON'; text: Texts; link: string}

/** Pictures and links are paths of this service. */
const letters: {daysAgo: number; isRead?: boolean; title: Texts; blocks: Block[]}[] = [
  {
    daysAgo: 0.1,
    title: {fr: 'Une photo, et la conversation commence', en: 'One photo, and people start talking'},
    blocks: [
      {type: 'C_MODULE_MEDIA', image: '/gifs/720/photos.gif'},
      {
        type: 'C_MODULE_PARAGRAPH',
        text: {
          fr: 'Les profils avec trois photos ou plus reçoivent bien plus de réponses. La lumière du jour suffit.',
          en: 'Profiles with three photos or more get far more replies. Daylight is all it takes.',
        },
      },
      {
        type: 'C_MODULE_BUTTON',
        text: {fr: 'Compléter mon profil', en: 'Complete my profile'},
        link: '/main/my-account',
      },
    ],
  },
  {
    daysAgo: 3,
    title: {fr: 'Protégez votre compte', en: 'Keep your account safe'},
    blocks: [
      {
        type: 'C_MODULE_PARAGRAPH',
        text: {
          fr: 'Avec un numéro vérifié, vous retrouvez votre compte même sans votre adresse e-mail.',
          en: 'With a verified number you can get back into your account even without your e-mail address.',
        },
      },
      {type: 'C_MODULE_BUTTON', text: {fr: 'Vérifier mon numéro', en: 'Verify my number'}, link: '/deeplink/phone'},
    ],
  },
  {
    daysAgo: 8,
    isRead: true,
    title: {fr: 'Un mois à moitié prix', en: 'A month at half the price'},
    blocks: [
      {
        type: 'C_MODULE_PARAGRAPH',
        text: {
          fr: 'Écrivez à tous vos contacts et voyez qui vous a rendu visite.',
          en: 'Write to all your contacts and see who has visited you.',
        },
      },
      {
        type: 'C_MODULE_BUTTON',
        text: {fr: 'Voir l’offre', en: 'See the offer'},
        link: '/subscription?offerid=MzMy&utm_source=velunora&utm_medium=message',
      },
    ],
  },
  {
    daysAgo: 20,
    isRead: true,
    title: {fr: 'Bienvenue parmi nous', en: 'Welcome among us'},
    blocks: [
      {type: 'C_MODULE_MEDIA', image: '/gifs/720/wave.gif'},
      {
        type: 'C_MODULE_PARAGRAPH',
        text: {
          fr: 'Prenez votre temps, restez vous-même, et signalez-nous tout ce qui vous met mal à l’aise.',
          en: 'Take your time, be yourself, and tell us about anything that makes you uncomfortable.',
        },
      },
    ],
  },
]

/** What the service's team has written to a member, the latest first. */
export function teamMessages(language: string, nextId: () => number): ServiceMessage[] {
  // Read once, so that all letters share one clock. It is in milliseconds, which is why DAY comes
  // from ../time: with the 1440 minutes of ago.ts, a letter 8 days old would be dated some 11.5
  // seconds back.
  const now = Date.now()
  // Nothing is sorted: the latest come first because letters is written that way. A read letter
  // counts as read one day after it was sent, so daysAgo 8 gives a readAt 7 days back; isRead on a
  // letter less than a day old would put readAt in the future. Blocks without text, such as
  // pictures, keep their fields unchanged.
  return letters.map(({daysAgo, isRead, title, blocks}) => ({
    id: nextId(),
    title: say(title, language),
    createdAt: now - daysAgo * DAY,
    ...(isRead && {readAt: now - (daysAgo - 1) * DAY}),
    content: [{type: 'C_MODULE_TITLE' as const, text: title}, ...blocks].map(({type, ...block}) => ({
      type,
      content: 'text' in block ? {...block, text: say(block.text, language)} : block,
    })),
  }))
}
