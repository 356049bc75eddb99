/*
 * Lays out the French terms of use as twenty numbered articles, in the same section and item
 * shapes as the privacy policy but with its own set of helpers. The exported array is built once
 * at import from calls that each return one item, so a helper has to exist before the array is
 * evaluated. Sub-articles are not nested: their numbers are part of the text, held either in an
 * item's title or in the lead of a list of runs. Lists are flat too, and an entry belongs to
 * whatever introduces it just above. Double-brace markers are exported unreplaced.
 */
import type {LegalSection, LegalSectionItem, LineStyle} from '../legalText'

/**
 * The body comes first and the sub-article title second, although the title names what the body
 * says, because many paragraphs have none. The title key is set on the item even when the argument
 * is omitted, unlike the paragraph helper of the privacy policy, which writes only content. An
 * untitled paragraph continues the sub-article before it: 7.2 is one titled paragraph followed by
 * two untitled ones, so a titled paragraph placed between them would take over the text below. A
 * title can also open a list, as in 6.2, where the body is just the sentence leading into the
 * bullets.
 */
const paragraph = (content: string, title = ''): LegalSectionItem => ({title, content})
/**
 * Stores the bullet sign in the string and the style in cssContent, beside content, because there
 * are no runs to carry it. The two lists in article 6 use it: what is free, then what a
 * subscription adds. In both, the entries complete the sentence above them. The free ones begin
 * with an infinitive after 'vous pouvez :', the paid ones with a noun after 'l’Abonnement y ajoute
 * :', so an entry moved from one list to the other has to be reworded. Entries end with a
 * semicolon and the last with a full stop, typed by the caller.
 */
const bullet = (words: string): LegalSectionItem => ({content: `• ${words}`, cssContent: 'dotStyle'})
/**
 * Differs from bullet only in its style name, which is what marks an entry as one level deeper;
 * the item itself sits in the same flat array as the duties. It is used for the list under the
 * fifth duty, which ends with 'ne jamais :'. Each entry is therefore an infinitive naming
 * something forbidden, and one phrased as good conduct would come out forbidden as well. A new
 * duty has to go before the fifth or after the whole list, since between them it would cut the
 * entries off from the words that give them their meaning.
 */
const innerBullet = (words: string): LegalSectionItem => ({content: `• ${words}`, cssContent: 'dotOutLineStyle'})
/**
 * The lead goes in the second run, and the space after it is added here, so the rest starts
 * directly with its first word. The lead brings its own number and punctuation: '8.1. Prix.' ends
 * with a full stop, while the leads of article 13 end with a colon and have no number. This is the
 * second way a sub-article gets its number, used in articles 8, 14, 16 and 19, whereas 5, 6, 7 and
 * 9 put it in the title argument of paragraph. Renumbering an article means looking in both
 * places.
 */
const led = (lead: string, rest: string): LegalSectionItem => ({content: {runs: ['', lead, ` ${rest}`]}})
/**
 * Builds one definition and adds the colon between the word and its meaning, so the lead is passed
 * bare: 'Compte' gives the runs '• ', 'Compte' and ' : l’espace personnel du Membre…'. The style
 * defaults to dotStyle, and only the opening definition, 'Société', passes firstDotStyle. That
 * choice is tied to the entry, not worked out from its position, so placing another definition on
 * top means moving the argument to it. The defined words are written with a capital throughout the
 * articles, and a change of spelling here has to be carried through them.
 */
const term = (lead: string, rest: string, style: LineStyle = 'dotStyle'): LegalSectionItem => ({
  content: {runs: ['• ', lead, ` : ${rest}`], style},
})
/**
 * The number comes from the caller and is not counted from the position in the list, so reordering
 * or inserting duties means retyping the first arguments. It goes in the first run, outside the
 * lead: duty(2, 'Respecter les autres', 'dans leur personne…') gives '2. ', 'Respecter les autres'
 * and ' dans leur personne…'. Only a space is added between lead and rest, so a comma the sentence
 * needs belongs to the lead, as in the fourth and fifth duties. The style travels inside content
 * with the runs, as it does in term.
 */
const duty = (number: number, lead: string, rest: string): LegalSectionItem => ({
  content: {runs: [`${number}. `, lead, ` ${rest}`], style: 'dotStyle'},
})

/**
 * Article n sits at index n - 1, since no unnumbered section comes first. References between
 * articles are plain words that do not follow a renumbering: the definitions point to 6.2 and 6.3,
 * 9.4 to article 13, and article 10 to article 1. The twenty-four hour notice for stopping a
 * renewal is stated in 9.4 and again in article 13 for store purchases, so both change together.
 * Periods are written in words and figures, as in 'quatorze (14)', and both need editing. 'Quatre
 * Options' in 6.3 counts the ones named after it.
 */
export const text: LegalSection[] = [
  {
    title: '1. Informations légales',
    data: [
      paragraph(
        'Le site {{site}} et l’application {{brand}} sont édités par {{name}} ({{form}}, au capital de {{capital}}), {{street}}, {{town}}, immatriculée sous la référence {{register}}. Ils sont hébergés par {{hostName}}, {{hostAddress}}.',
      ),
      paragraph(
        'Le service client répond depuis la rubrique « Service client » des paramètres et à l’adresse {{contactMail}}. Les mentions légales complètes se trouvent https://{{site}}/legal-notices.',
      ),
    ],
  },
  {
    title: '2. Objet',
    data: [
      paragraph(
        '{{brand}} met en relation des célibataires musulmans et maghrébins qui cherchent une relation sérieuse, en vue du mariage. Les présentes conditions disent ce que le Service vous apporte, ce qu’il coûte et ce que chacun s’engage à respecter. {{brand}} n’est pas une agence matrimoniale : vous choisissez vous-même à qui vous parlez, et aucune rencontre ne vous est promise.',
      ),
    ],
  },
  {
    title: '3. Définitions',
    data: [
      term('Société', '{{name}}, qui édite le Service.', 'firstDotStyle'),
      term('Site', 'le site accessible à l’adresse {{site}}.'),
      term('Application', 'l’application {{brand}} pour Android et iOS.'),
      term('Service', 'tout ce que {{displayDomain}} propose sur le Site et dans l’Application.'),
      term('Membre', 'toute personne qui a ouvert un Compte.'),
      term('Compte', 'l’espace personnel du Membre, protégé par ses identifiants.'),
      term('Profil', 'les photos, réponses et textes par lesquels un Membre se présente.'),
      term('Contenu', 'tout ce qu’un Membre publie ou envoie, y compris ses messages.'),
      term('Invitation', 'la demande de contact, ou le like, adressé à un autre Membre.'),
      term('Abonnement', 'l’accès payant, pour une durée donnée, aux fonctions de l’article 6.2.'),
      term('Option', 'un achat unique, sans renouvellement, décrit à l’article 6.3.'),
      term('Boutique', 'l’App Store d’Apple ou Google Play.'),
    ],
  },
  {
    title: '4. Champ d’application, acceptation et modification',
    data: [
      paragraph(
        'Vous acceptez ces conditions en créant votre Compte ; elles s’appliquent ensuite à chaque utilisation du Service et restent consultables dans l’Application. La Société peut les modifier. Elle vous prévient de tout changement important au moins trente (30) jours avant qu’il ne s’applique, et vous pouvez alors fermer votre Compte sans frais. Une période déjà payée reste soumise aux conditions en vigueur le jour de son achat.',
      ),
    ],
  },
  {
    title: '5. Inscription et profil sur {{displayDomain}}',
    data: [
      paragraph(
        'L’inscription est gratuite et réservée aux personnes de dix-huit (18) ans ou plus, à raison d’un seul Compte chacune. Vous indiquez votre sexe, votre prénom, votre date de naissance, votre origine, votre ville et un moyen de vous joindre, puis vous complétez votre Profil. La Société peut vous demander une photo, la confirmation de votre adresse e-mail ou de votre numéro, ou une vérification de votre visage. Les photos et les textes du Profil sont soumis à la modération. L’inscription et la connexion peuvent être refusées à travers un VPN.',
        '5.1. Inscription',
      ),
      paragraph(
        'Vous vous connectez avec votre adresse e-mail ou votre numéro de téléphone et un mot de passe, ou avec un compte Google, Apple ou Facebook. Ces identifiants, comme les codes que vous recevez, sont personnels : ne les confiez à personne. Si vous pensez qu’un tiers les connaît, changez votre mot de passe et prévenez le service client sans attendre.',
        '5.2. Identifiants',
      ),
    ],
  },
  {
    title: '6. Description des services',
    data: [
      paragraph(
        'Une partie du Service est gratuite. Son étendue n’est pas la même pour les femmes et pour les hommes, et certaines fonctions sont limitées à un nombre d’utilisations par jour. L’Application vous indique ces limites.',
        '6.1. Services gratuits',
      ),
      paragraph('Sans payer, vous pouvez :'),
      bullet('créer votre Profil et y ajouter des photos ;'),
      bullet('découvrir et visiter des Profils ;'),
      bullet('lancer une recherche sur les critères de base ;'),
      bullet('envoyer un nombre limité d’Invitations ;'),
      bullet('recevoir des Invitations et des notifications ;'),
      bullet('choisir qui peut vous contacter ;'),
      bullet('bloquer ou signaler un Membre, et écrire au service client.'),
      paragraph('Selon la formule choisie, l’Abonnement y ajoute :', '6.2. Abonnements'),
      bullet('les discussions illimitées avec vos contacts ;'),
      bullet('les Invitations illimitées ;'),
      bullet('les visites de Profils illimitées ;'),
      bullet('la recherche avancée ;'),
      bullet('le retour sur un Profil que vous avez passé ;'),
      bullet('des Boosts et des Super Invitations chaque mois ;'),
      bullet('un badge sur votre Profil.'),
      paragraph(
        'Le contenu exact de chaque formule est affiché avant l’achat. Une discussion peut comprendre des textes, des GIF, des messages vocaux et des photos éphémères. Un appel audio n’est possible que si les deux Membres y ont consenti.',
      ),
      paragraph(
        'Quatre Options s’achètent séparément : le Boost rend votre Profil plus visible pendant vingt-quatre (24) heures ; la Super Invitation passe avant les autres ; la Seconde chance vous ramène à un Profil passé ; le mode Incognito ne montre votre Profil qu’aux Membres que vous avez sollicités. Une Option n’est jamais renouvelée automatiquement et ne peut être cédée.',
        '6.3. Options',
      ),
    ],
  },
  {
    title: '7. Obligations du membre',
    data: [
      paragraph('En utilisant le Service, vous vous engagez à :', '7.1. Règles de conduite'),
      duty(1, 'Dire vrai', 'sur votre identité, votre âge et votre situation familiale.'),
      duty(2, 'Respecter les autres', 'dans leur personne, leur foi et leur refus.'),
      duty(3, 'Garder pour vous', 'ce qu’un Membre vous confie ou vous montre.'),
      duty(4, 'Rester dans un cadre privé,', 'sans but commercial ni professionnel.'),
      duty(5, 'Respecter la loi,', 'et en particulier ne jamais :'),
      innerBullet('vous faire passer pour une autre personne ;'),
      innerBullet('publier la photo d’un tiers sans son accord ;'),
      innerBullet('montrer un mineur ou chercher à en contacter un ;'),
      innerBullet('envoyer un Contenu sexuel ou dénudé ;'),
      innerBullet('proposer ou demander un service sexuel ;'),
      innerBullet('harceler, menacer ou faire chanter quiconque ;'),
      innerBullet('injurier ou diffamer quiconque ;'),
      innerBullet('inciter à la haine ou à la discrimination ;'),
      innerBullet('faire l’apologie de la violence ou du terrorisme ;'),
      innerBullet('demander de l’argent ou des coordonnées bancaires ;'),
      innerBullet('proposer un mariage forcé ou de complaisance ;'),
      innerBullet('faire de la publicité ou des envois en nombre ;'),
      innerBullet('afficher vos coordonnées dans votre Profil ;'),
      innerBullet('enregistrer un appel ou copier une photo éphémère ;'),
      innerBullet('collecter des Profils, à la main ou par un robot ;'),
      innerBullet('diffuser un programme ou un lien malveillant ;'),
      innerBullet('contourner un blocage, une limite ou une exclusion.'),
      paragraph(
        'Si un Membre enfreint ces règles, signalez-le depuis son Profil ou depuis la discussion. Vous pouvez aussi le bloquer à tout moment.',
      ),
      paragraph(
        'Vos Contenus restent les vôtres et vous en répondez. Votre Profil est visible des autres Membres, y compris ceux de notre édition internationale, dans la limite des réglages que vous avez choisis ; vos messages sont adressés à leur seul destinataire.',
        '7.2. Contenus du membre',
      ),
      paragraph(
        'La modération peut refuser ou retirer un Contenu contraire à ces conditions, et examiner une discussion qui lui est signalée. Vous pouvez contester sa décision auprès du service client.',
      ),
      paragraph(
        'Une photo floutée ou éphémère réduit le risque d’être copiée, mais ne le supprime pas : celui qui la voit peut toujours photographier son écran. N’envoyez rien dont la diffusion vous ferait du tort.',
      ),
    ],
  },
  {
    title: '8. Prix, paiement et sécurité',
    data: [
      led(
        '8.1. Prix.',
        'Le prix, toutes taxes comprises, la durée et les conditions de renouvellement sont affichés avant chaque achat. Un prix par jour ou par mois sert à comparer les formules : la période choisie se paie en une fois. Un code promotionnel ou un essai gratuit vaut aux conditions annoncées avec lui. Un nouveau tarif ne touche pas une période déjà payée et vous est annoncé avant de s’appliquer à un renouvellement.',
      ),
      led(
        '8.2. Paiement.',
        'Vous payez par votre compte App Store ou Google Play ou, lorsque ce choix vous est proposé, par carte bancaire auprès de Stripe (https://stripe.com). Le numéro complet et le cryptogramme de votre carte vont directement à ce prestataire. La Société ne conserve que la preuve de l’achat et, pour une carte, une empreinte qui sert aux renouvellements. L’achat est activé dès que le paiement est confirmé.',
      ),
    ],
  },
  {
    title: '9. Durée, renouvellement et fin des abonnements',
    data: [
      paragraph(
        'L’Abonnement commence à la confirmation du paiement. Lorsqu’il débute par un essai gratuit, il devient payant à la fin de l’essai, sauf si vous l’avez résilié au moins vingt-quatre (24) heures avant.',
        '9.1. Souscription',
      ),
      paragraph(
        'Il court pour la durée choisie à l’achat, que vous l’utilisiez ou non. Sa date d’échéance figure dans les paramètres, sous « Mon abonnement ».',
        '9.2. Durée',
      ),
      paragraph(
        'À l’échéance, l’Abonnement se renouvelle automatiquement, pour la durée et au prix annoncés lors de l’achat. Le montant est prélevé sur le même moyen de paiement. Si le prélèvement échoue, votre Compte revient aux services gratuits.',
        '9.3. Renouvellement automatique',
      ),
      paragraph(
        'Vous pouvez arrêter le renouvellement jusqu’à vingt-quatre (24) heures avant l’échéance, comme l’indique l’article 13. Vous gardez vos avantages jusqu’à la fin de la période payée. Désinstaller l’Application ne résilie rien.',
        '9.4. Arrêt du renouvellement',
      ),
    ],
  },
  {
    title: '10. Droit de rétractation',
    data: [
      paragraph(
        'Conformément à l’article L. 221-18 du Code de la consommation, vous avez quatorze (14) jours à compter de votre achat pour vous rétracter, sans donner de motif. Écrivez à {{contactMail}} ou à l’adresse de l’article 1. Vous êtes remboursé dans les quatorze (14) jours, sur le moyen de paiement utilisé ; si vous avez demandé à profiter du Service tout de suite, la part déjà fournie peut être déduite. Pour un achat fait dans une Boutique, la demande de remboursement s’adresse à Apple ou à Google.',
      ),
      paragraph(
        '« À l’attention de {{name}}, {{street}}, {{town}}. Je vous notifie ma rétractation du contrat portant sur l’achat suivant : (formule), commandé le (date). Nom, adresse postale et adresse e-mail du Compte : (à compléter). Date et, sur papier, signature. »',
        'Modèle de rétractation',
      ),
    ],
  },
  {
    title: '11. Suspension et suppression du compte',
    data: [
      paragraph(
        '« Suspendre mon compte », dans les paramètres, retire votre Profil de la vue des autres Membres. Il suffit de vous reconnecter pour le réactiver. La suspension ne prolonge pas votre Abonnement et n’arrête pas son renouvellement.',
      ),
      paragraph(
        '« Supprimer mon compte » ferme votre Compte. Vos données sont ensuite effacées dans les délais de la politique de confidentialité ; si vous revenez peu après, le Compte peut être réactivé. Pensez à résilier d’abord votre Abonnement, surtout s’il a été pris dans une Boutique, où la Société ne peut pas l’arrêter à votre place.',
      ),
    ],
  },
  {
    title: '12. Disponibilité du service',
    data: [
      paragraph(
        'La Société s’efforce de rendre le Service accessible à toute heure. Elle peut l’interrompre pour une maintenance, que l’Application vous signale, et vous demander d’installer une version récente. Le téléphone et la connexion à Internet sont à votre charge. Les appels audio ne relient que des Membres et ne permettent pas de joindre les secours.',
      ),
    ],
  },
  {
    title: '13. Résiliation',
    data: [
      led(
        'Par la Société :',
        'en cas de manquement à ces conditions, la Société peut vous avertir, limiter votre Compte, le suspendre ou le fermer, selon la gravité des faits. Elle agit sans préavis lorsque la sécurité d’autrui l’exige. Elle vous donne ses motifs, et vous pouvez les contester auprès du service client.',
      ),
      led(
        'Par le Membre :',
        'pour un Abonnement payé par carte, ouvrez « Mon abonnement », choisissez « Résilier mon abonnement », puis suivez dans les vingt-quatre (24) heures le lien reçu par e-mail. Sans cette confirmation, la résiliation n’est pas enregistrée. Vous pouvez revenir sur votre demande jusqu’à l’échéance.',
      ),
      led(
        'Pour un achat dans l’App Store ou sur Google Play :',
        'désactivez le renouvellement dans les abonnements de votre compte Apple ou Google, au moins vingt-quatre (24) heures avant l’échéance.',
      ),
    ],
  },
  {
    title: '14. Responsabilité',
    data: [
      led(
        '14.1. Fourniture du Service.',
        'La Société répond de la bonne exécution du Service et de la garantie légale de conformité des services numériques. Rien dans ces conditions ne réduit vos droits de consommateur.',
      ),
      led(
        '14.2. Déclarations des Membres.',
        'La Société ne contrôle ni l’état civil ni les antécédents des Membres. La vérification d’un numéro ou d’un visage ne garantit pas leur sincérité. Elle retire promptement tout Contenu manifestement illicite qui lui est signalé.',
      ),
      led(
        '14.3. Rencontres.',
        'Les rencontres ont lieu à votre initiative. Choisissez un lieu public, prévenez un proche, et n’envoyez jamais d’argent à une personne connue sur le Service.',
      ),
      led(
        '14.4. Services de tiers.',
        'Les Boutiques, les fournisseurs de connexion, la recherche de GIF et les sites vers lesquels mène un lien ont leurs propres conditions.',
      ),
      led(
        '14.5. Force majeure.',
        'Aucune partie ne répond d’un manquement causé par un événement de force majeure, au sens de l’article 1218 du Code civil.',
      ),
    ],
  },
  {
    title: '15. Réclamations et assistance',
    data: [
      paragraph(
        'Pour une question, une panne ou une réclamation, ouvrez « Service client » dans les paramètres, où vous pouvez joindre une capture d’écran, ou écrivez à {{contactMail}}. Si vous ne pouvez pas vous connecter, l’aide de l’écran de connexion mène au formulaire « Nous contacter ». Le service client ne vous demandera jamais votre mot de passe.',
      ),
    ],
  },
  {
    title: '16. Propriété intellectuelle',
    data: [
      led(
        '16.1. Droits de la Société.',
        'Le nom {{brand}}, ses logos, ses textes, ses dessins, ses logiciels et sa base de données appartiennent à la Société ou à ceux qui lui en ont concédé l’usage.',
      ),
      led(
        '16.2. Votre droit d’usage.',
        'Vous pouvez utiliser l’Application pour vos besoins personnels. Ce droit n’est ni exclusif ni cessible, et ne permet pas d’extraire la base des Profils.',
      ),
      led(
        '16.3. Vos Contenus.',
        'Vous autorisez gratuitement la Société à stocker, redimensionner, flouter et afficher vos Contenus, dans la seule mesure où le Service le demande et tant qu’ils y figurent. Ils ne servent à aucune publicité sans votre accord.',
      ),
      led(
        '16.4. Atteinte à vos droits.',
        'Si un Contenu porte atteinte à votre image ou à votre œuvre, écrivez à {{contactMail}} en précisant où il se trouve et pourquoi il doit être retiré.',
      ),
    ],
  },
  {
    title: '17. Protection des données personnelles',
    data: [
      paragraph(
        'La Société est responsable du traitement de vos données. Certaines, comme votre origine et votre pratique religieuse, sont sensibles et ne sont traitées qu’avec votre consentement explicite. La politique de confidentialité dit quelles données sont recueillies, qui les reçoit et combien de temps elles sont gardées. Pour exercer vos droits, écrivez à {{privacyMail}}.',
      ),
    ],
  },
  {
    title: '18. Cookies',
    data: [
      paragraph(
        'Le Site utilise des cookies. L’Application garde sur votre téléphone votre session et vos préférences, et embarque des outils de mesure d’audience, de suivi des pannes et de mesure des campagnes publicitaires. La politique de confidentialité décrit ces outils et la charte vie privée les cookies ; toutes deux expliquent comment les limiter.',
      ),
    ],
  },
  {
    title: '19. Dispositions diverses',
    data: [
      led(
        '19.1. Intégralité.',
        'Ces conditions et celles qui sont affichées lors d’un achat forment tout le contrat entre vous et la Société.',
      ),
      led('19.2. Nullité partielle.', 'Si une clause est jugée nulle, les autres continuent de s’appliquer.'),
      led('19.3. Tolérance.', 'Ne pas invoquer une clause ne vaut pas renonciation à l’invoquer plus tard.'),
      led(
        '19.4. Communications.',
        'La Société vous écrit dans l’Application ou à l’adresse e-mail de votre Compte, que vous tenez à jour.',
      ),
    ],
  },
  {
    title: '20. Droit applicable et litiges',
    data: [
      paragraph(
        'Ces conditions sont soumises au droit français, sans vous priver des règles impératives qui protègent les consommateurs dans votre pays de résidence. En cas de désaccord, adressez-vous d’abord au service client. À défaut de solution, vous pouvez saisir gratuitement le médiateur de la consommation, {{mediator}}, ou le tribunal compétent, notamment celui de votre domicile.',
      ),
    ],
  },
]
