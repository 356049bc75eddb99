/*
 * Lists who invited whom before the service starts, how many minutes earlier, and what came of it.
 * The entries refer to members by plain strings, so the compiler lets a misspelt name through. A
 * pair found here has no talk in talks.ts, even where the invitation was accepted, and a new entry
 * should keep to that. Among the invitations to amina and to sarah the unanswered ones come first,
 * from the latest to the oldest, and the refused ones follow.
 */
import {DAY, HOUR} from './ago'

/**
 * The time of an answer is not kept: ago counts from the sending even when status is set. The
 * entry from samira to karim, with ago 90, was therefore sent an hour and a half before the start
 * and accepted at some moment after that.
 */
export interface Asked {
  from: string
  to: string
  /** Minutes since it was sent. */
  ago: number
  /**
   * May be left out, as from thomas to amina: an invitation can come without a word.
   */
  message?: string
  /**
   * Left out while the invitation waits for an answer. It also settles how isNews reads: on an
   * unanswered entry the invitation itself is unseen, on an accepted one it is the acceptance. The
   * refused entries set no isNews.
   */
  status?: 'accepted' | 'refused'
  /**
   * Left out for an ordinary invitation. Talk has a flag of the same name, because the invitation
   * behind a talk has no entry in this list.
   */
  isSuper?: boolean
  /** Its reader has not seen it, or not seen that it was accepted. */
  isNews?: boolean
}

/** Invitations that did not become a conversation, or not yet; those behind the talks are not repeated here. */
export const invitations: Asked[] = [
  {
    from: 'reda',
    to: 'amina',
    ago: 2 * HOUR,
    message: 'Bonjour Amina, un sauveteur salue une sage-femme. Nos téléphones sonnent à la même heure, je crois.',
    isSuper: true,
    isNews: true,
  },
  {
    from: 'youssef',
    to: 'amina',
    ago: 7 * HOUR,
    message: 'Bonjour Amina, votre vélo a l’air d’avoir de l’histoire.',
    isNews: true,
  },
  {from: 'amine', to: 'amina', ago: DAY, message: 'Presque voisins ! Je grimpe, vous roulez, on peut se croiser.'},
  {from: 'samir', to: 'amina', ago: 2 * DAY, message: 'Night nurse to midwife: is there ever enough coffee?'},
  {from: 'thomas', to: 'amina', ago: 4 * DAY},
  {from: 'emre', to: 'amina', ago: 11 * DAY},
  {from: 'nabil', to: 'amina', ago: 9 * DAY, status: 'refused'},
  {from: 'farid', to: 'amina', ago: 20 * DAY, status: 'refused'},

  {
    from: 'youssef',
    to: 'sarah',
    ago: 35,
    message: 'Bonjour Sarah, quel roman traduisez-vous en ce moment ?',
    isNews: true,
  },
  {
    from: 'tarek',
    to: 'sarah',
    ago: HOUR,
    message: 'Bonjour Sarah, je lis mes romans néerlandais en français. C’est donc peut-être vous que je lis.',
    isSuper: true,
    isNews: true,
  },
  {
    from: 'ayoub',
    to: 'sarah',
    ago: 3 * HOUR,
    message: 'Une gaufre place Sainte-Catherine ? J’habite à dix minutes.',
    isNews: true,
  },
  {from: 'hamza', to: 'sarah', ago: 5 * HOUR, message: 'Dag Sarah, drie broers? Respect.', isNews: true},
  {from: 'amine', to: 'sarah', ago: 8 * HOUR},
  {from: 'lukas', to: 'sarah', ago: 15 * HOUR, message: 'Hello Sarah, which word has no translation today?'},
  {from: 'imran', to: 'sarah', ago: DAY},
  {
    from: 'anis',
    to: 'sarah',
    ago: DAY + 4 * HOUR,
    message: 'Bonjour Sarah, un traducteur, c’est un luthier qui travaille avec des mots.',
  },
  {from: 'bilal', to: 'sarah', ago: 2 * DAY},
  {from: 'mehdi', to: 'sarah', ago: 2 * DAY + 3 * HOUR, message: 'Bonjour ! Marseille–Bruxelles : j’apporte le pain.'},
  {from: 'walid', to: 'sarah', ago: 3 * DAY},
  {from: 'emre', to: 'sarah', ago: 3 * DAY + 9 * HOUR, message: 'Hi Sarah, Köln is closer than it looks.'},
  {from: 'moussa', to: 'sarah', ago: 4 * DAY},
  {from: 'samir', to: 'sarah', ago: 5 * DAY},
  {from: 'jamal', to: 'sarah', ago: 6 * DAY, message: 'Bonjour de Montréal, où l’on traduit tout, même les panneaux.'},
  {from: 'soufiane', to: 'sarah', ago: 7 * DAY},
  {from: 'thomas', to: 'sarah', ago: 8 * DAY},
  {
    from: 'ibrahima',
    to: 'sarah',
    ago: 9 * DAY,
    message: 'Bonjour Sarah, quel est votre tram préféré ? Il y a une bonne réponse.',
  },
  {from: 'zakaria', to: 'sarah', ago: 11 * DAY},
  {from: 'reda', to: 'sarah', ago: 13 * DAY},
  {
    from: 'idris',
    to: 'sarah',
    ago: 16 * DAY,
    message: 'I have one good chair and four thousand books. Come and argue with them.',
  },
  {from: 'yacine', to: 'sarah', ago: 22 * DAY},
  {from: 'nabil', to: 'sarah', ago: 12 * DAY, status: 'refused'},

  {
    from: 'karim',
    to: 'imane',
    ago: 6 * HOUR,
    message: 'Bonjour Imane, baskets roses et casque blanc, c’est quelle équipe ?',
  },
  {
    from: 'karim',
    to: 'lucia',
    ago: 2 * DAY,
    message: 'Bonjour Lucía, pourriez-vous m’indiquer le chemin de l’Alcazaba ?',
    isSuper: true,
  },
  {
    from: 'karim',
    to: 'assia',
    ago: 3 * DAY,
    status: 'accepted',
    isNews: true,
    message: 'Bonjour Assia. Je vous laisse corriger ce message.',
  },
  {from: 'karim', to: 'salma', ago: 14 * DAY, status: 'refused'},
  {from: 'samira', to: 'karim', ago: 90, status: 'accepted', isNews: true},
  {from: 'houda', to: 'karim', ago: 4 * DAY, status: 'accepted'},

  {
    from: 'youssef',
    to: 'ines',
    ago: 2 * DAY,
    message: 'Bonjour Inès, vous dessinez des écoles, j’en use une tous les jours.',
  },
  {from: 'youssef', to: 'meriem', ago: 5 * DAY},
  {from: 'youssef', to: 'hajar', ago: 4 * HOUR, status: 'accepted', isNews: true},
  {from: 'youssef', to: 'nour', ago: 17 * DAY, status: 'refused'},
  {from: 'halima', to: 'youssef', ago: 5 * HOUR, status: 'accepted', isNews: true},
]
