/** What the customer service knows, and the stories of couples who met here. */

export interface Ticket {
  /** The member, or a visitor's name and address. */
  from: number | string
  subject: string
  text: string
  /**
   * Optional: the key may be absent from a ticket, so test for it before use.
   */
  screenshot?: string
}

/**
 * `World` spreads the seeded list into a new array, so adding a testimony there leaves
 * `firstTestimonies` as it is. The entries themselves are shared, so changing one in place changes
 * the seed too.
 */
export interface Testimony {
  id: number
  /**
   * "YYYY-MM-DD" in the seeded entries, a form whose order as text is also its order in time.
   */
  date: string
  message: string
  /**
   * The name shown, which may cover a couple or one person: "Nawel et Sofiane", but also "Rachid".
   */
  nom: string
  /**
   * One pseudonym, even where `nom` names two people.
   */
  pseudo: string
}

/**
 * The ids have gaps (3, 7, 9, 12, 15), so find a subject by its id and not by its position. Each
 * `name` has the shape that `say` of texts.ts takes; a language other than French then gets the
 * English name.
 */
export const ticketSubjects = [
  {id: 3, name: {fr: 'Mon compte', en: 'My account'}},
  {id: 7, name: {fr: 'Mon abonnement et mes paiements', en: 'My membership and payments'}},
  {id: 9, name: {fr: 'Un membre me met mal à l’aise', en: 'A member makes me uncomfortable'}},
  {id: 12, name: {fr: 'L’application ne marche pas', en: 'The app does not work'}},
  {id: 15, name: {fr: 'Autre chose', en: 'Something else'}},
]

/** Newest first; members' own words are never translated. */
export const firstTestimonies: Testimony[] = [
  {
    id: 906,
    date: '2026-05-17',
    message: 'On s’est écrit trois semaines avant de se voir. Le mariage est en septembre, in cha Allah.',
    nom: 'Nawel et Sofiane',
    pseudo: 'nawel69',
  },
  {
    id: 905,
    date: '2026-03-02',
    message: 'J’allais supprimer mon compte. Il m’a envoyé une invitation le soir même.',
    nom: 'Ines et Adil',
    pseudo: 'ines_b',
  },
  {
    id: 904,
    date: '2025-12-20',
    message: 'Merci à toute l’équipe, surtout pour votre patience quand j’ai perdu mon mot de passe.',
    nom: 'Rachid',
    pseudo: 'rachid_lille',
  },
  {
    id: 903,
    date: '2025-09-08',
    message: 'We were born two streets apart and had to come here to meet.',
    nom: 'Maryam and Bilal',
    pseudo: 'maryam.h',
  },
  {
    id: 902,
    date: '2025-06-30',
    message: 'Deux familles, trois pays, et un petit Younes depuis mardi.',
    nom: 'Salma et Hicham',
    pseudo: 'salma',
  },
]

/**
 * `order` is separate from `id`: interview 42 comes first and 41 second. The questions count their
 * own `order` from 1 again in each interview. Texts are plain French strings, not `Texts`, so
 * `say` cannot pick a language for them.
 */
export const interviews = [
  {
    id: 42,
    order: 1,
    title: 'Salma et Hicham',
    subtitle: 'Mariés à Fès en 2024',
    resume: 'Elle cherchait quelqu’un qui aime marcher. Il venait de finir le GR 20.',
    temoin: 'Salma',
    temoin_desc: '31 ans, infirmière à Lyon',
    picture: 'tea',
    questions: [
      {order: 1, question: 'Qui a écrit le premier ?', answer: 'Lui, pour me demander la marque de mes chaussures.'},
      {order: 2, question: 'Et la première rencontre ?', answer: 'Un thé qui a duré jusqu’à la fermeture.'},
      {
        order: 3,
        question: 'Un conseil ?',
        answer: 'Dites ce que vous cherchez. Ça fait gagner du temps à tout le monde.',
      },
    ],
  },
  {
    id: 41,
    order: 2,
    title: 'Nadia et Omar',
    subtitle: 'Fiancés depuis l’été',
    resume: 'Ils se sont d’abord disputés au sujet d’une recette de harira.',
    temoin: 'Omar',
    temoin_desc: '36 ans, professeur à Bruxelles',
    picture: 'heart',
    questions: [
      {order: 1, question: 'Qui avait raison ?', answer: 'Ma mère, qui a tranché pour Nadia.'},
      {order: 2, question: 'Quand avez-vous su ?', answer: 'Quand elle a ri de la même chose que moi, avant moi.'},
    ],
  },
]
