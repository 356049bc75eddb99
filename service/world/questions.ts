/*
 * Holds the catalogue of profile questions and the groups under which they are arranged, as plain
 * data in French, English and Dutch. A question names its group by number, and members' answers
 * are in turn filed under the number of the question. Nothing here checks these links, so a change
 * to a number has to be made wherever it is used.
 */
import type {Texts} from './texts'

export interface Question {
  /**
   * Must be unique and stay with its question: `Person.says` uses it as the key of an answer, so
   * renumbering would put members' words under another question.
   */
  id: number
  /**
   * The `id` of an entry in `questionGroups`. The type allows any number, so a group that doesn't
   * exist would go unnoticed by the compiler.
   */
  group: number
  /**
   * Worded as an opening that the member's own words complete or answer, so a new one should read
   * well before a free text.
   */
  sentence: Texts
}

export const questionGroups: {id: number; name: Texts}[] = [
  {id: 1, name: {fr: 'Au quotidien', en: 'Day to day', nl: 'Van dag tot dag'}},
  {id: 2, name: {fr: 'Mes goûts', en: 'What I like', nl: 'Wat ik leuk vind'}},
  {id: 3, name: {fr: 'À deux', en: 'Together', nl: 'Samen'}},
  {id: 4, name: {fr: 'Ce qui me fait', en: 'What made me', nl: 'Wat mij heeft gevormd'}},
]

/** The profile questions. A member answers up to three of them in their own words. */
export const questions: Question[] = [
  {
    id: 1,
    group: 1,
    sentence: {fr: 'Un dimanche réussi, pour moi', en: 'My idea of a good Sunday', nl: 'Een geslaagde zondag voor mij'},
  },
  {
    id: 2,
    group: 1,
    sentence: {
      fr: 'Le petit bonheur de mes journées',
      en: 'The small joy of my day',
      nl: 'Het kleine geluk van mijn dag',
    },
  },
  {
    id: 3,
    group: 1,
    sentence: {
      fr: 'Ce qui me fait rire à coup sûr',
      en: 'What always makes me laugh',
      nl: 'Waar ik altijd om moet lachen',
    },
  },
  {
    id: 4,
    group: 2,
    sentence: {
      fr: 'Le plat que je réussis toujours',
      en: 'The dish I never get wrong',
      nl: 'Het gerecht dat mij altijd lukt',
    },
  },
  {
    id: 5,
    group: 2,
    sentence: {
      fr: 'Le livre ou le film que je conseille à tout le monde',
      en: 'The book or film I recommend to everyone',
      nl: 'Het boek of de film die ik iedereen aanraad',
    },
  },
  {
    id: 6,
    group: 2,
    sentence: {
      fr: 'Un endroit où je retournerais demain',
      en: 'A place I would go back to tomorrow',
      nl: 'Een plek waar ik morgen weer heen zou gaan',
    },
  },
  {
    id: 7,
    group: 3,
    sentence: {
      fr: 'Ce que j’apporte dans un couple',
      en: 'What I bring to a couple',
      nl: 'Wat ik in een relatie meebreng',
    },
  },
  {
    id: 8,
    group: 3,
    sentence: {
      fr: 'Ce qui compte le plus dans une relation',
      en: 'What matters most in a relationship',
      nl: 'Wat het meest telt in een relatie',
    },
  },
  {
    id: 9,
    group: 3,
    sentence: {fr: 'Notre premier rendez-vous', en: 'Our first date', nl: 'Onze eerste afspraak'},
  },
  {
    id: 10,
    group: 4,
    sentence: {
      fr: 'Ce que ma famille m’a transmis',
      en: 'What my family taught me',
      nl: 'Wat ik van huis uit meekreeg',
    },
  },
  {
    id: 11,
    group: 4,
    sentence: {fr: 'On me reconnaît à', en: 'You will recognise me by', nl: 'Je herkent mij aan'},
  },
  {
    id: 12,
    group: 4,
    sentence: {fr: 'Un rêve qu’il me reste à réaliser', en: 'A dream I still have', nl: 'Een droom die ik nog heb'},
  },
]
