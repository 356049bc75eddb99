import type {ServiceMessage} from '../state'

const DAY = 86_400_000

type Texts = {fr: string; en: string}
type Block =
  | {type: 'C_MODULE_TITLE' | 'C_MODULE_PARAGRAPH'; text: Texts}
  | {type: 'C_MODULE_MEDIA'; image: string}
  | {type: 'C_MODULE_BUTTON'; text: Texts; link: string}

const letters: {daysAgo: number; isRead?: boolean; title: string; blocks: Block[]}[] = [
  {
    daysAgo: 0.1,
    title: 'photos',
    blocks: [
      {
        type: 'C_MODULE_TITLE',
        text: {fr: 'Une photo, et la conversation commence', en: 'One photo, and people start talking'},
      },
      {type: 'C_MODULE_MEDIA', image: '/gifs/200/tea.gif'},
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
        link: '/deeplink/editprofile',
      },
    ],
  },
  {
    daysAgo: 3,
    title: 'phone',
    blocks: [
      {type: 'C_MODULE_TITLE', text: {fr: 'Protégez votre compte', en: 'Keep your account safe'}},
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
    title: 'offer',
    blocks: [
      {type: 'C_MODULE_TITLE', text: {fr: 'Un mois à moitié prix', en: 'A month at half the price'}},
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
    title: 'welcome',
    blocks: [
      {type: 'C_MODULE_TITLE', text: {fr: 'Bienvenue parmi nous', en: 'Welcome among us'}},
      {type: 'C_MODULE_MEDIA', image: '/gifs/200/wave.gif'},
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
  const say = (texts: Texts) => (language === 'fr' ? texts.fr : texts.en)
  const now = Date.now()
  return letters.map(({daysAgo, isRead, title, blocks}) => ({
    id: nextId(),
    title,
    createdAt: now - daysAgo * DAY,
    ...(isRead && {readAt: now - (daysAgo - 1) * DAY}),
    content: blocks.map(({type, ...block}) => ({
      type,
      content: {
        ...('text' in block && {text: say(block.text)}),
        ...('image' in block && {image: block.image}),
        ...('link' in block && {link: block.link}),
      },
    })),
  }))
}
