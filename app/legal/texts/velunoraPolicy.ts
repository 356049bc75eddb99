/*
 * Builds the French privacy policy as plain data: an array of sections, each with a title and a
 * list of items. Small helpers turn a few strings into an item, so the array reads almost like the
 * text itself. An item's content takes one of three forms: a plain string, a list of runs that
 * sets some words apart, or a table with a header and rows. Everything is evaluated once, when the
 * module is imported, so the helpers and shared constants have to be declared before the array.
 * Markers in double braces, such as {{brand}}, stay in the exported strings as ordinary
 * characters.
 */
import type {LegalSection, LegalSectionItem, LineStyle} from '../legalText'

/**
 * Leaves cssContent out entirely instead of setting a neutral value, so a paragraph is an item
 * with a single key. Text that needs a style goes through line instead, and text with a few words
 * set apart goes through led or boldInside. The string is stored as given, with no trimming and no
 * added punctuation, which is why sentences that introduce a list carry their own colon.
 */
const paragraph = (content: string): LegalSectionItem => ({content})
/**
 * Takes the style first and the words second, so that short style names line up at the start of
 * the calls. The heading and bullet helpers fix the style and pass through here; direct calls
 * cover the rarer styles, such as titleTop, bold or pulledUp. The address in section 2 is three of
 * these items in a row, addressName and then addressLine twice, because a style applies to a whole
 * item and the name is styled differently from the two lines below it.
 */
const line = (cssContent: LineStyle, content: string): LegalSectionItem => ({content, cssContent})
/**
 * A heading is an ordinary item in the same flat list as the bullets that follow it. Nothing nests
 * them, so a bullet belongs to a heading only by coming after it, and moving a heading means
 * moving its bullets too. Section 3 announces eight purposes in words and has eight headings, from
 * the account to legal duties; adding or dropping one makes that sentence wrong unless the number
 * in it changes as well.
 */
const heading = (words: string) => line('textUnderlineBold', words)
/**
 * The bullet sign is part of the stored text, not something the style name supplies, so callers
 * pass the words alone; a sign typed in the call would appear twice. List punctuation does come
 * from the caller: within a list the entries end with a semicolon and the last one with a full
 * stop. Appending an entry to such a list therefore means changing the end of the one before it.
 */
const bullet = (words: string) => line('dotStyle', `• ${words}`)
/**
 * Puts the lead in the second of three runs, the same slot boldInside uses for its bold words, so
 * position alone marks the words to set apart. The space before the rest is added here, while the
 * colon belongs to the lead: 'Les autorités :' with 'la justice…' gives a third run of ' la
 * justice…'. A rest that began with its own space would end up with two. No style is set, unlike
 * in boldInside.
 */
const led = (lead: string, rest: string): LegalSectionItem => ({content: {runs: ['', lead, ` ${rest}`]}})
/**
 * Adds the bullet sign and nothing else, so the spaces around the bold words are up to the caller.
 * That is needed because French elision leaves none: 'd’un droit d’', 'ACCÈS' and ', pour
 * obtenir…' join as "• d’un droit d’ACCÈS, pour obtenir…". Where a gap is wanted it is typed in,
 * as after 'Le choix des '. The style sits inside content, next to the runs, whereas plain string
 * items carry theirs in cssContent beside content.
 */
const boldInside = (opening: string, bold: string, rest: string): LegalSectionItem => ({
  content: {runs: [`• ${opening}`, bold, rest], style: 'dotStyle'},
})
/**
 * Adds the separating colon itself, so the lead is passed without one, the opposite of led. For
 * example, 'La loi' with 'un texte nous oblige à les garder.' gives the runs '• ', 'La loi' and '
 * : un texte nous oblige à les garder.'. When rest is omitted, as for the photos and the
 * verification selfie, the && stops before the template is built, and the entry ends after the
 * lead instead of trailing a colon with nothing behind it.
 */
const ledBullet = (lead: string, rest = '') => boldInside('', lead, rest && ` : ${rest}`)

// The word is too long for the narrow column on a small phone, so it may break at its soft hyphen.
const CONSENT = 'Consen\u00adtement'
/**
 * Shared by the two phone permissions in section 9, location and then camera, photos and
 * microphone, so both describe withdrawal in the same words. It is a complete sentence without a
 * leading space; the template strings that insert it supply the space. It suits only permissions
 * granted through the phone's own settings. The entry on notifications and e-mails does not use
 * it, because that choice is described as made from the notification list.
 */
const PHONE_SETTINGS = 'Vous pouvez retirer cette autorisation à tout moment dans les réglages de votre téléphone.'

/**
 * A table with one row, whose cells match the headers by position: postal address, e-mail, online.
 * Adding a channel means adding an entry to head and one at the same index in the row. The first
 * cell packs name, street and town into one string with two line breaks, since a cell is a single
 * string. Sections 10 and 11 both hold a reference to this same object, not a copy, so an edit
 * here reaches both, and so would a change made to it at run time.
 */
const channels: LegalSectionItem = {
  content: {
    kind: 'channels',
    head: ['Par courrier', 'Par e-mail', 'En ligne'],
    rows: [['{{name}}\n{{street}}\n{{town}}', '{{privacyMail}}', '{{helpCentre}}']],
  },
}

/**
 * The numbers in the titles are typed by hand. An unnumbered opening section comes first, so
 * section 5 sits at index 5, and inserting a section means renumbering the later titles. In the
 * retention table each row has three cells in header order: purpose, legal basis, duration. The
 * basis should be one of the four listed above it. Rows based on consent use CONSENT, which has 13
 * characters against 12 for the plain word because of the soft hyphen, so comparing the two fails.
 * The update date in the last item is literal text and does not follow edits.
 */
export const text: LegalSection[] = [
  {
    title: '',
    data: [
      line('titleTop', 'Ce que vous nous confiez mérite le plus grand soin.'),
      paragraph(
        'Pour chercher la personne qui partagera votre vie, vous nous parlez de vous, de votre famille et de votre foi. Vous avez le droit de savoir ce que deviennent ces informations.',
      ),
      paragraph(
        'Cette politique dit quelles données {{brand}} recueille, pourquoi, qui les reçoit, combien de temps nous les gardons et comment vous en restez maître.',
      ),
      paragraph(
        'Elle vaut pour l’application {{brand}} et pour le site {{site}}, et complète nos conditions générales d’utilisation.',
      ),
    ],
  },
  {
    title: '1 - Qu’est-ce qu’une donnée personnelle ?',
    data: [
      paragraph(
        'C’est toute information qui permet de vous reconnaître, directement, comme votre photo, ou par recoupement, comme votre numéro de membre ou l’identifiant de votre téléphone.',
      ),
      paragraph(
        'Certaines sont dites sensibles : votre origine, vos convictions et votre pratique religieuses, et ce que votre recherche révèle de votre orientation. Nous ne les traitons qu’avec votre consentement explicite.',
      ),
      paragraph(
        'Leur usage est encadré par le règlement (UE) 2016/679, dit RGPD, et par la loi « Informatique et Libertés » du 6 janvier 1978.',
      ),
    ],
  },
  {
    title: '2 - Qui est responsable de vos données ?',
    data: [
      paragraph(
        'Le responsable du traitement décide pourquoi et comment vos données sont utilisées. C’est à lui que vous pouvez demander des comptes.',
      ),
      paragraph('Pour {{brand}}, il s’agit de :'),
      line('addressName', '{{name}}'),
      line('addressLine', '{{street}}'),
      line('addressLine', '{{town}}'),
    ],
  },
  {
    title: '3 - Pourquoi recueillons-nous vos données ?',
    data: [
      paragraph('Nous les utilisons dans les huit buts suivants.'),
      heading('Gérer votre compte'),
      bullet('vous inscrire et vous reconnaître à chaque connexion ;'),
      bullet('confirmer votre adresse e-mail ou votre numéro, et rétablir votre mot de passe.'),
      heading('Vous présenter aux autres membres'),
      bullet('afficher votre profil et vos photos, selon vos réglages ;'),
      bullet('vous proposer des profils d’après vos critères et votre position ;'),
      bullet('indiquer vos visites et votre présence en ligne.'),
      heading('Vous permettre d’échanger'),
      bullet('transmettre vos invitations, messages, messages vocaux et photos éphémères ;'),
      bullet('établir les appels audio que vous avez acceptés.'),
      heading('Gérer vos achats'),
      bullet('valider un paiement et activer ce que vous avez acheté ;'),
      bullet('traiter renouvellements, résiliations et remboursements.'),
      heading('Protéger les membres'),
      line('pulledUp', 'Pour écarter les faux profils et les abus, nous devons :'),
      bullet('modérer les photos et les textes, et traiter les signalements ;'),
      bullet('comparer votre selfie de vérification à vos photos ;'),
      bullet('repérer les connexions par VPN et les comptes multiples.'),
      heading('Vous informer et vous aider'),
      bullet('vous envoyer les notifications et les offres que vous acceptez de recevoir ;'),
      bullet('répondre à vos demandes d’assistance.'),
      paragraph(
        'Les messages indispensables, comme un code de sécurité ou la confirmation d’une résiliation, vous parviennent quels que soient vos réglages.',
      ),
      heading('Améliorer et faire connaître le service'),
      bullet(
        'mesurer l’usage de l’application, comparer des variantes d’un écran ou d’une offre, et corriger les pannes ;',
      ),
      bullet('savoir quelle publicité ou quel parrainage vous a conduit jusqu’à nous.'),
      heading('Respecter la loi'),
      line(
        'pulledUp',
        'Nous tenons notre comptabilité, gardons les traces de connexion que la loi impose et répondons aux demandes des autorités habilitées.',
      ),
    ],
  },
  {
    title: '4 - Quelles données recueillons-nous ?',
    data: [
      paragraph(
        'La plupart viennent de vous. Les autres naissent de votre utilisation du service, ou nous sont transmises par Google, Apple ou Facebook si vous vous connectez par leur intermédiaire.',
      ),
      paragraph(
        'Celles que demande l’inscription sont nécessaires pour ouvrir un compte. À de nombreuses questions du profil, vous pouvez répondre que vous gardez cela pour vous.',
      ),
      line('bold', 'Les données que vous nous donnez :'),
      ledBullet('Votre identité', 'prénom, sexe, date de naissance, pays et ville.'),
      ledBullet('Vos identifiants', 'adresse e-mail, numéro de téléphone, mot de passe.'),
      ledBullet(
        'Votre profil',
        'situation familiale, enfants, études, métier, apparence, goûts, projets, textes et critères de recherche.',
      ),
      ledBullet('Vos données sensibles', 'origine, convictions et pratique religieuses, port du voile.'),
      ledBullet('Vos photos et votre selfie de vérification'),
      ledBullet('Vos échanges', 'invitations, messages, réactions, messages vocaux et photos éphémères.'),
      ledBullet('Vos demandes', 'signalements, avis, messages au service client et leurs pièces jointes.'),
      paragraph(
        'Vos discussions sont chiffrées pendant leur transport et conservées sur nos serveurs, pour que vous les retrouviez sur un autre téléphone. Elles ne sont pas chiffrées de bout en bout. Après une déconnexion, votre téléphone garde votre adresse e-mail ou votre numéro pour préremplir l’écran de connexion.',
      ),
      paragraph(
        'L’application n’enregistre pas les appels. Le son passe d’un téléphone à l’autre, ce qui suppose que les deux appareils échangent leurs adresses IP.',
      ),
      paragraph(
        'Le numéro complet et le cryptogramme de votre carte vont directement au prestataire de paiement. Nous n’en gardons qu’une empreinte.',
      ),
      line('bold', 'Les données recueillies automatiquement :'),
      ledBullet(
        'Votre appareil',
        'modèle, système, langue, fuseau horaire, adresse IP, identifiants de l’appareil, de notification et de publicité.',
      ),
      ledBullet(
        'Votre activité',
        'connexions, écrans vus, visites, lecture des messages, date et durée des appels, rapports de panne.',
      ),
      ledBullet(
        'Votre position',
        'le pays déduit de votre adresse IP et, si vous l’autorisez, la position de votre téléphone.',
      ),
      ledBullet('Vos achats', 'produit, prix, date, reçu et code promotionnel.'),
    ],
  },
  {
    title: '5 - Sur quelles bases, et pour combien de temps ?',
    data: [
      paragraph('Chaque usage de vos données repose sur l’une de ces quatre bases légales :'),
      ledBullet('Le contrat', 'sans ces données, nous ne pouvons pas vous fournir le service.'),
      ledBullet('Le consentement', 'vous avez donné votre accord, et pouvez le retirer.'),
      ledBullet('La loi', 'un texte nous oblige à les garder.'),
      ledBullet(
        'L’intérêt légitime',
        'nous en avons besoin pour protéger ou améliorer le service, sans porter une atteinte excessive à vos droits.',
      ),
      paragraph('Nous ne gardons une donnée que le temps nécessaire. Elle est ensuite effacée ou rendue anonyme.'),
      paragraph('Le tableau donne la durée la plus longue pour chaque usage.'),
      {
        content: {
          kind: 'purposes',
          head: ['Finalité du traitement', 'Base légale', 'Durée'],
          rows: [
            ['Compte et profil, à compter de la dernière connexion', 'Contrat', '2 ans'],
            ['Données sensibles et position, à compter de la dernière connexion', CONSENT, '2 ans'],
            ['Invitations et discussions, à compter de la dernière connexion', 'Contrat', '2 ans'],
            ['Selfie de vérification, à compter du contrôle', CONSENT, '1 mois'],
            ['Empreinte de la carte, à compter de la fin de l’abonnement', 'Contrat', '1 an'],
            ['Factures et pièces comptables', 'Loi', '10 ans'],
            ['Traces de connexion', 'Loi', '1 an'],
            ['Signalements, exclusions et demandes d’assistance', 'Intérêt légitime', '3 ans'],
            ['Mesure d’audience, des pannes et des campagnes', 'Intérêt légitime', '25 mois'],
            ['Notifications et offres, à compter de la dernière connexion', CONSENT, '2 ans'],
          ],
        },
      },
      paragraph(
        'Si vous supprimez votre compte, votre profil cesse aussitôt d’être visible. Votre profil et vos échanges sont effacés dans les trois mois, pendant lesquels votre retour peut réactiver le compte. Les autres données suivent les durées du tableau.',
      ),
    ],
  },
  {
    title: '6 - Qui reçoit vos données ?',
    data: [
      paragraph('Nous ne vendons pas vos données. Elles ne sont communiquées qu’aux destinataires suivants.'),
      led(
        'Les autres membres :',
        'ils voient votre profil, votre ville, votre distance et ce que vous leur envoyez. Ceux de notre édition internationale voient aussi votre profil, sauf si vous le refusez. Votre adresse e-mail et votre numéro ne figurent pas sur votre profil.',
      ),
      led('Nos équipes :', 'la modération, le service client et les techniciens accèdent à ce que leur tâche demande.'),
      line('bold', 'Nos prestataires et partenaires :'),
      line('pulledUp', 'chacun reçoit les données utiles à son rôle.'),
      bullet(
        '{{hostName}} héberge le service ; d’autres prestataires acheminent les e-mails et les SMS. Les services qui fournissent les GIF et les vidéos de conseils reçoivent votre adresse IP et, pour les GIF, les mots que vous cherchez.',
      ),
      bullet(
        'Apple, Google et Stripe encaissent les paiements ; Apple, Google et Facebook vous identifient si vous le choisissez.',
      ),
      bullet(
        'Google Firebase et Batch envoient les notifications et les messages de l’application. Firebase mesure aussi l’audience et les pannes. Ils reçoivent votre numéro de membre et des éléments de votre compte, comme votre sexe, votre pays et vos achats ; Batch reçoit aussi votre prénom et votre date de naissance. Google peut utiliser ces mesures pour la publicité, sauf si vous avez refusé le suivi sur iPhone.',
      ),
      bullet(
        'Adjust relie une installation, une inscription ou un achat à la publicité qui l’a précédé, à l’aide de votre numéro de membre et des identifiants de votre appareil. Il reçoit aussi votre sexe et le montant de vos achats.',
      ),
      led(
        'Les autorités :',
        'la justice et les administrations habilitées, lorsque la loi nous oblige à leur répondre.',
      ),
    ],
  },
  {
    title: '7 - Vos données quittent-elles l’Union européenne ?',
    data: [
      paragraph(
        'Cela peut arriver : certains prestataires, dont Google, Apple, Facebook et Stripe, traitent des données aux États-Unis. Votre profil peut aussi être vu par des membres qui vivent hors de l’Union.',
      ),
      paragraph(
        'Un transfert à un prestataire repose sur une décision d’adéquation de la Commission européenne ou sur ses clauses contractuelles types. Vous pouvez nous demander une copie de ces garanties.',
      ),
    ],
  },
  {
    title: '8 - Les mineurs',
    data: [
      paragraph(
        '{{brand}} est interdit aux moins de 18 ans. Si nous apprenons qu’un compte appartient à un mineur, nous le fermons et effaçons ses données. Si vous en remarquez un, signalez-le depuis son profil.',
      ),
    ],
  },
  {
    title: '9 - Vos choix',
    data: [
      paragraph('Vous pouvez modifier votre profil et retirer vos photos quand vous le voulez.'),
      paragraph('Dans l’application, vous décidez aussi de ceci :'),
      ledBullet(
        'Votre visibilité',
        'bloquez un membre, désactivez votre visibilité à l’international, suspendez votre compte ou, lorsque ces fonctions vous sont proposées, floutez vos photos et passez en mode Incognito.',
      ),
      boldInside(
        'Le choix des ',
        'notifications et des e-mails',
        ' que vous recevez se fait depuis la liste de vos notifications.',
      ),
      ledBullet('Les appels', 'personne ne peut vous appeler sans votre accord, que vous pouvez retirer.'),
      paragraph('Votre téléphone vous demande votre autorisation pour :'),
      ledBullet('La position', `elle sert à trouver votre ville et les membres proches de vous. ${PHONE_SETTINGS}`),
      ledBullet(
        'L’appareil photo, les photos et le micro',
        `ils servent à vos photos, à la vérification, aux messages vocaux et aux appels. ${PHONE_SETTINGS}`,
      ),
      paragraph(
        'Sur iPhone, vous pouvez refuser le suivi publicitaire lorsque l’application vous le demande. Sur Android, vous pouvez supprimer votre identifiant publicitaire dans les réglages du téléphone. Ni l’un ni l’autre n’arrête la mesure d’audience, à laquelle vous pouvez vous opposer en nous écrivant.',
      ),
    ],
  },
  {
    title: '10 - Vos droits',
    data: [
      paragraph('La loi vous donne des droits sur vos données. Les exercer est gratuit.'),
      paragraph('Vous disposez :'),
      boldInside('d’un droit d’', 'ACCÈS', ', pour obtenir une copie de vos données ;'),
      boldInside('d’un droit de ', 'RECTIFICATION', ', pour corriger ce qui est inexact ;'),
      boldInside('d’un droit à l’', 'EFFACEMENT', ' de ce que la loi ne nous oblige pas à garder ;'),
      boldInside('d’un droit d’', 'OPPOSITION', ' à la prospection et aux usages fondés sur notre intérêt légitime ;'),
      boldInside('d’un droit à la ', 'LIMITATION', ', pour geler un usage pendant une contestation ;'),
      boldInside('d’un droit à la ', 'PORTABILITÉ', ', pour recevoir vos données dans un format réutilisable.'),
      paragraph('Adressez votre demande par l’un de ces moyens :'),
      channels,
      paragraph('Pour que nous puissions y répondre, indiquez :'),
      bullet('l’adresse e-mail ou le numéro de votre compte ;'),
      bullet('le droit que vous exercez. En cas de doute sur votre identité, nous vous en demanderons une preuve.'),
      paragraph(
        'Nous répondons dans un délai d’un mois. Si la demande est complexe, ce délai peut être prolongé de deux mois, et nous vous en prévenons.',
      ),
      paragraph(
        'Vous pouvez aussi retirer un consentement à tout moment, et nous laisser des directives sur le sort de vos données après votre décès.',
      ),
      paragraph(
        'Si notre réponse ne vous satisfait pas, vous pouvez saisir la CNIL (www.cnil.fr) ou l’autorité de protection des données de votre pays.',
      ),
    ],
  },
  {
    title: '11 - Qui contacter ?',
    data: [
      paragraph('Pour toute question sur vos données, écrivez à la personne chargée de leur protection :'),
      channels,
    ],
  },
  {
    title: '12 - Modifications de cette politique',
    data: [
      paragraph('Cette politique évolue avec le service et avec la loi.'),
      paragraph(
        'Nous vous prévenons de tout changement important, dans l’application ou par e-mail, avant qu’il ne s’applique. Si un nouvel usage demande votre consentement, nous vous le demandons.',
      ),
      paragraph('La version en vigueur se trouve toujours dans les paramètres de l’application.'),
      {content: {runs: ['Dernière mise à jour : 26 décembre 2026'], style: 'closingLine'}},
    ],
  },
]
