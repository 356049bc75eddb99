/*
 * Holds the conversations that members have had before the service starts, each written as a small
 * script instead of as separate message records. The names come from between, the words and their
 * order from text, and the times either from ago or from clock lines inside the text. Just the
 * first entry, whose script has its own file, uses clock lines; the others give ago and contain
 * none. What the lines cannot tell, such as how many messages are unread, stands in the fields
 * beside them. A pair belongs either here or in invitations.ts, not in both.
 */
import {DAY, HOUR} from './ago'
import {longTalk} from './longTalk'

/**
 * The mark that opens a line is its one link to a speaker, so swapping the two names in between
 * hands every message to the other person. Standing first there does not mean having written
 * first: in the talk of youssef and salma both lines open with "<", so salma wrote and youssef has
 * not answered. A line in brackets is a message like the others and counts for unread: the 3 of
 * karim and yasmine covers two sentences and the [voice] after them.
 */
export interface Talk {
  /** Who speaks after ">", and who after "<". */
  between: [string, string]
  /** Minutes since the last message, unless the text says when. */
  ago?: number
  /** How many of the last messages their reader has not seen. */
  unread?: number
  /**
   * The talk grew out of a super invitation. This has to be said here, since the invitations
   * behind talks are left out of invitations.ts; tarek and amina are the one pair that sets it.
   */
  isSuper?: boolean
  /** The two have agreed to call each other. */
  mayCall?: boolean
  /**
   * A message a line. "@7 21:10" sets the clock: ten past nine in the evening, seven days ago. In brackets: [gif tea],
   * [voice], [call 12:40], [missed], and [photo 5] for a picture that could be seen for five seconds, and was;
   * [photo 5 new] can still be opened.
   */
  text: string
}

/**
 * Talks are grouped around one account after another, the latest first within a group. An unread
 * count must not reach past the last unbroken run of lines from one speaker, or it would include a
 * message that the reader wrote: karim and amina end on two lines with ">", so 2 is the most that
 * fits. Take karim and nour: ago is 22 * 60 = 1320 minutes, and unread 1 is the closing "<" line,
 * which karim has yet to see. The line breaks next to the backticks, and the blank lines in
 * longTalk, are layout and not messages. A backtick inside a message would end the string.
 */
export const talks: Talk[] = [
  {between: ['karim', 'amina'], unread: 2, mayCall: true, text: longTalk},
  {
    between: ['karim', 'ines'],
    ago: 4,
    unread: 1,
    text: `
> Bonjour Inès, quelle est la plus belle poignée de porte de Paris ?
< Rue Mallet-Stevens, sans hésiter. Vous êtes la première personne à poser la bonne question.
> J’irai la saluer demain.
< Envoyez-moi votre avis. Un avis argumenté !
`,
  },
  {
    between: ['karim', 'hajar'],
    ago: 38,
    unread: 1,
    text: `
> Hello Hajar! I got lost in a hospital last year. Was that you?
< Only if it was in Utrecht. Then yes, and I apologise.
> It was Paris. You are innocent.
< [gif tea]
`,
  },
  {
    between: ['karim', 'yasmine'],
    ago: 2 * HOUR,
    unread: 3,
    text: `
> Bonjour Yasmine, ingénieur son ici : votre voix passe très bien, même sans la radio.
< Ha ! On ne me l’avait jamais faite. Merci, collègue.
> Quel est le métier disparu de la semaine ?
< Rempailleur de chaises.
< Il s’appelle Ammi Saïd et il siffle Dahmane El Harrachi en travaillant.
< [voice]
`,
  },
  {
    between: ['karim', 'zainab'],
    ago: 5 * HOUR,
    text: `
> Salaam Zainab. Has your team won yet?
< We drew. DREW. There was cake.
> Congratulations to everyone involved, including the cake.
< It was the man of the match, to be fair.
> [gif party]
`,
  },
  {
    between: ['karim', 'leila'],
    ago: 9 * HOUR,
    text: `
> Bonjour Leïla, mon neveu hésite entre le requin-marteau et le requin-baleine. Un avis d’expert ?
< L’expert (six ans) répond : « le requin-baleine parce qu’il est gentil ET énorme ».
> C’est un très bon programme de vie.
< Je lui transmets. Il est très fier.
`,
  },
  {
    between: ['karim', 'nour'],
    ago: 22 * HOUR,
    unread: 1,
    text: `
> Bonjour Nour, de quelle couleur est le bateau cette semaine ?
< Bleu. Il est toujours bleu. Pardon pour les quatre jours de silence, j’étais de garde.
`,
  },
  {
    between: ['karim', 'kenza'],
    ago: DAY + 3 * HOUR,
    text: `
> Bonjour Kenza, est-ce qu’un cheval reconnaît une voix au téléphone ?
< Oui. Et il raccroche.
> Je m’en doutais.
< [photo 5]
> Magnifique. Elle s’appelle comment ?
< Biscotte.
< [photo 10 new]
`,
  },
  {
    between: ['karim', 'khadija'],
    ago: DAY + 8 * HOUR,
    text: `
> Bonjour Khadija, j’ai beaucoup aimé votre réponse sur la loyauté.
< Merci. Elle m’a coûté quelques années d’expérience.
> Et quel roman vous emportez au jardin d’Essais ?
< En ce moment, Leïla Slimani. Je ralentis exprès sur les dernières pages.
`,
  },
  {
    between: ['karim', 'aissatou'],
    ago: 2 * DAY,
    text: `
> Bonjour Aïssatou ! Réponse à votre question : la chakchouka.
< Avec ou sans merguez ?
> Sans, pour garder l’oignon au centre du récit.
< Une personne sérieuse, enfin.
`,
  },
  {
    between: ['karim', 'mariam'],
    ago: 2 * DAY + 5 * HOUR,
    text: `
> Bonjour Mariam, un bateau, ça fait quel bruit la première fois qu’il flotte ?
< Aucun. C’est nous qui crions.
> [gif wave]
`,
  },
  {
    between: ['karim', 'emma'],
    ago: 3 * DAY,
    text: `
> Dag Emma, mon néerlandais s’arrête ici. Français ou anglais ?
< Français, c’est bien ! Je fais des fautes avec enthousiasme.
> C’est la seule bonne façon.
< Tu lis quoi en ce moment ?
> Un mode d’emploi de console de mixage. Le personnage principal manque de profondeur.
`,
  },
  {
    between: ['karim', 'rania'],
    ago: 4 * DAY,
    text: `
> Bonjour Rania, j’ai transformé un violoncelle en porte qui grince. Pardonnez-moi.
< Je suis violoniste, nous pardonnons tout aux violoncelles.
> [voice]
< C’est affreux. Bravo.
`,
  },
  {
    between: ['karim', 'halima'],
    ago: 5 * DAY,
    text: `
> Bonjour Halima, je ne vous demanderai pas s’il fera beau samedi.
< Merci. (Il fera beau samedi.)
`,
  },
  {
    between: ['karim', 'dounia'],
    ago: 6 * DAY,
    text: `
> Bonjour Dounia, quel est le plus bel arrêt de la ligne ?
< Esquelbecq, pour le nom et pour la brume.
> Je prendrai un billet rien que pour ça.
< Asseyez-vous à gauche.
`,
  },
  {
    between: ['karim', 'maryam'],
    ago: 7 * DAY,
    text: `
> Hello Maryam, does the parrot accept apologies?
< Only in Somali, and only before breakfast.
`,
  },
  {
    between: ['karim', 'meriem'],
    ago: 9 * DAY,
    text: `
> Bonjour Meriem, quelle est la plus vieille tache de café que vous ayez rencontrée ?
< Dix-septième siècle, et le lecteur avait bon goût : page de poésie.
> J’espère qu’il a fini son café.
`,
  },
  {
    between: ['karim', 'elif'],
    ago: 12 * DAY,
    text: `
> Hi Elif, be honest: how bad is it to oil a chain with olive oil?
< I had to sit down. Please tell me you are joking.
> I am now.
`,
  },
  {
    between: ['karim', 'farah'],
    ago: 19 * DAY,
    text: `
> Hello Farah, is ten seconds after the cold sea better than ten seconds before?
< Infinitely. The ten in the middle are the price.
> [missed]
< Sorry, I was with a patient. He sends his regards, I think. His mouth was full.
`,
  },
  {
    between: ['karim', 'chaima'],
    ago: 30 * DAY,
    text: `
> Bonjour Chaïma, je crois que je suis un peu vieux pour vous, mais vos algues m’ont fait sourire. Bonne route !
< Merci, c’est gentil de le dire comme ça. Bonne route à vous aussi.
`,
  },
  {
    between: ['omar', 'amina'],
    ago: 50,
    unread: 1,
    text: `
> Bonjour Amina, je marche dans l’Atlas deux fois par an et je n’ai jamais su réparer un vélo. On pourrait se compléter.
< Bonjour Omar ! Vous avez déjà poussé un vélo jusqu’à Imlil ?
> Non, mais j’ai porté une tente, un réchaud et un ami.
< Respect pour l’ami.
> [voice]
`,
  },
  {
    between: ['tarek', 'amina'],
    ago: 6 * HOUR,
    isSuper: true,
    unread: 2,
    text: `
> Bonjour Amina, je travaille sur le sommeil et vous sur les nuits blanches : j’aurais mille questions.
> La première : comment allez-vous, vraiment ?
`,
  },
  {
    between: ['mehdi', 'amina'],
    ago: DAY + 2 * HOUR,
    text: `
> Bonjour Amina ! Pour le levain : moins d’eau, plus de patience, et ne lui parle pas d’avenir.
< Un vrai boulanger ! J’ai honte de ma photo de pain.
> Envoie. J’ai fait pire devant un jury.
< [photo 5]
> Ah oui. Quand même.
< [gif laugh]
> On va le sauver. Tu le nourris à quelle heure ?
< Quand j’y pense.
> Voilà. Voilà le problème.
> [photo 5 new]
`,
  },
  {
    between: ['ibrahima', 'amina'],
    ago: 3 * DAY,
    text: `
> Bonjour Amina, Adama (7 ans) demande si les bébés ont des horaires.
< Dites-lui que non, et que c’est bien le problème.
> Elle a répondu « comme les dinosaures ».
< Elle ira loin.
`,
  },
  {
    between: ['idris', 'amina'],
    ago: 8 * DAY,
    text: `
> Hello Amina, my French is mostly rugby words. May I write in English?
< Of course! Mine is mostly medical. We will be fine unless there is a scrum.
> That is exactly when you need both.
`,
  },
  {
    between: ['yacine', 'amina'],
    ago: 16 * DAY,
    text: `
> Bonjour Amina, vous les mettez au monde, je les vaccine : ils vous préfèrent, je n’ai aucune chance.
< Mais vous avez les ballons !
> C’est vrai. J’ai les ballons.
`,
  },
  {
    between: ['adil', 'sarah'],
    ago: 25,
    unread: 1,
    text: `
> Dag Sarah! Vertaal je ook havenslang?
< Probeer maar. Ik heb ooit een hoofdstuk over touw vertaald.
> « De bak staat op de kant en de kraan heeft koffie. »
`,
  },
  {
    between: ['omar', 'sarah'],
    ago: 20 * HOUR,
    text: `
> Bonjour Sarah, quel est le mot néerlandais le plus difficile à traduire ?
< « Gezellig », et je refuse d’en parler avant le deuxième café.
> Je mets de l’eau à chauffer.
< [gif tea]
`,
  },
  {
    between: ['karim', 'sarah'],
    ago: 5 * DAY,
    text: `
> Bonjour Sarah, je n’ai jamais lu « L’Élégance du hérisson ». Où peut-on voler votre exemplaire ?
< Trop tard, il est parti avec une collègue en 2021. Je ne désespère pas.
> Je surveille les boîtes à livres.
`,
  },
  {
    between: ['youssef', 'salma'],
    ago: 3 * HOUR,
    unread: 2,
    text: `
< Bonjour Youssef ! Tu enseignes la géographie : tu peux me dire où j’ai posé mon arrosoir ?
< (Je demande pour trente-deux plantes.)
`,
  },
  {
    between: ['youssef', 'dounia'],
    ago: 2 * DAY,
    unread: 1,
    text: `
< Bonjour Youssef, j’ai conduit une classe de cinquième hier. Vous êtes courageux.
`,
  },
  {
    between: ['lucia', 'ismael'],
    ago: 5 * HOUR,
    unread: 1,
    text: `
> Bonjour Ismael, on râle en espagnol ou en arabe ?
`,
  },
]
