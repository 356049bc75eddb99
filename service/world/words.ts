import {say, type Texts} from './texts'

/** Words that the chat asks the member to think over before sending; an entry may hold several. */
export const insultWords = [
  ...['idiot', 'idiote', 'imbécile', 'connard', 'connasse', 'crétin', 'salaud', 'abruti', 'stupid', 'moron', 'bastard'],
  ...['ta gueule', 'va te faire', 'casse toi', 'shut up', 'go to hell'],
]

const openings: Texts[] = [
  {
    fr: 'Salam, ton profil m’a donné envie d’en savoir plus. Comment se passe ta semaine ?',
    en: 'Salam, your profile made me curious. How is your week going?',
  },
  {
    fr: 'Bonjour, quel est le dernier endroit qui t’a fait rêver ?',
    en: 'Hello, what was the last place that made you dream?',
  },
  {
    fr: 'Salam, plutôt thé à la menthe ou café le matin ?',
    en: 'Salam, mint tea or coffee in the morning?',
  },
]

/** Opening lines that the chat offers. */
export const openingLines = (language: string) =>
  openings.map((texts, index) => ({id: index + 1, message: say(texts, language)}))
