/*
 * Supplies the French terms as an ordered array of sections, with the same fifteen headings in the
 * same order as the Spanish array and the same token names, so one set of values can fill either
 * language. The export is also called text, so the module path alone tells the languages apart,
 * and importing both into one module needs an alias. The array is created once when the module
 * loads and is shared by its importers, so filling tokens in place would change it for all of
 * them; building new strings keeps the template reusable.
 */
import type {LegalSection} from '../legalText'

/**
 * Elisions use the typographic apostrophe, as in "l’application"; a straight one would end the
 * single-quoted literal and break the file. Section 3 defines the capitalised words such as
 * Société, Option and Boutique, and later clauses rely on them, so renaming one means changing
 * each use. Some facts are stated twice and must move together: age 18 is in 5.1 and 7.1, the
 * 24-hour cancellation limit in 9.1 and 9.4, and the non-renewal of Options in 3 and 9.3. Amounts
 * are written in words and digits, as in "trente (30)", so both halves need editing.
 */
export const text: LegalSection[] = [
  {
    title: '1. Informations légales',
    data: [
      {
        title: '',
        content:
          'Le site {{site}} et son application, appelés ensemble {{displayDomain}}, sont édités par {{name}} ({{form}}, au capital de {{capital}}), {{street}}, {{town}}, immatriculée sous la référence {{register}}. Ils sont hébergés par {{hostName}}, {{hostAddress}}. Le service client répond par le formulaire de contact de l’application, par courrier et par téléphone : {{phone}}.',
      },
    ],
  },
  {
    title: '2. Objet',
    data: [
      {
        title: '',
        content:
          '{{displayDomain}} met en relation des célibataires musulmans qui cherchent une relation sérieuse, en vue du mariage. Ces conditions disent ce que le Service vous apporte, ce qu’il coûte et ce à quoi chacun s’engage. La Société n’est pas une agence matrimoniale : vous choisissez à qui vous parlez, et aucune rencontre ne vous est promise.',
      },
    ],
  },
  {
    title: '3. Définitions',
    data: [
      {
        title: '',
        content:
          'Dans ces conditions, « Société » désigne {{name}} ; « Site », le site {{site}} ; « Application », l’application {{brand}} pour Android et iOS ; « Service », tout ce que {{displayDomain}} propose sur le Site et dans l’Application ; « Membre », toute personne qui a ouvert un compte ; « Profil », les photos, réponses et textes par lesquels un Membre se présente ; « Contenu », tout ce qu’un Membre publie ou envoie ; « Abonnement », l’accès payant pour une durée donnée ; « Option », un achat unique sans renouvellement ; « Boutique », l’App Store d’Apple ou Google Play.',
      },
    ],
  },
  {
    title: '4. Champ d’application, acceptation et modification',
    data: [
      {
        title: '',
        content:
          'Vous acceptez ces conditions en créant votre compte. Elles s’appliquent à chaque utilisation de {{displayDomain}} et restent consultables dans l’Application. La Société peut les modifier. Elle vous prévient de tout changement important au moins trente (30) jours à l’avance, et vous pouvez alors fermer votre compte sans frais selon l’article 11. Une période déjà payée reste soumise aux conditions du jour de son achat.',
      },
    ],
  },
  {
    title: '5. Inscription et profil sur {{displayDomain}}',
    data: [
      {
        title: '5.1. Inscription sur {{displayDomain}}',
        content:
          'L’inscription est gratuite et réservée aux personnes de dix-huit (18) ans ou plus, à raison d’un (1) compte chacune. Vous indiquez votre sexe, votre prénom, votre date de naissance, votre origine, votre ville et un moyen de vous joindre, puis vous complétez votre Profil. La Société peut vous demander une photo, la confirmation de votre adresse e-mail ou de votre numéro, ou une vérification de votre visage. Les photos et les textes du Profil sont modérés. L’inscription et la connexion peuvent être refusées à travers un VPN.',
      },
      {
        title: '5.2. Vos identifiants',
        content:
          'Vous vous connectez avec votre adresse e-mail ou votre numéro de téléphone et un mot de passe, ou avec un compte Google, Apple ou Facebook. Ces identifiants, comme les codes que vous recevez, sont personnels : ne les confiez à personne. Si vous pensez qu’un tiers les connaît, changez votre mot de passe et prévenez aussitôt le service client.',
      },
    ],
  },
  {
    title: '6. Les services',
    data: [
      {
        title: '6.1. Services gratuits',
        content:
          'Sans payer, vous pouvez créer un Profil ; ajouter des photos ; découvrir et visiter des Profils ; chercher sur les critères de base ; envoyer un nombre limité d’invitations ; en recevoir ; bloquer ou signaler un Membre ; et écrire au service client dans l’Application ou à {{contactMail}}. Ce qui est gratuit n’est pas identique pour les femmes et pour les hommes, et certaines fonctions sont limitées à un nombre d’utilisations par jour. L’Application vous indique ces limites.',
      },
      {
        title: '6.2. Services payants',
        content:
          'Selon la formule, un Abonnement à {{displayDomain}} ajoute les discussions illimitées avec vos contacts ; les invitations et visites illimitées ; la recherche avancée ; le retour sur un Profil passé ; des Boosts et des Super Invitations chaque mois ; et un badge. Le contenu de chaque formule est affiché avant l’achat. Un appel audio n’est possible que si les deux Membres y ont consenti. Quatre (4) Options s’achètent séparément : le Boost rend votre Profil plus visible pendant vingt-quatre (24) heures ; la Super Invitation passe avant les autres ; la Seconde chance vous ramène à un Profil ; le mode Incognito ne montre votre Profil qu’aux Membres que vous avez sollicités.',
      },
    ],
  },
  {
    title: '7. Vos obligations sur {{displayDomain}}',
    data: [
      {
        title: '7.1. Règles de conduite',
        content:
          'On vient sur {{displayDomain}} pour trouver la personne que l’on épousera, et chacun doit pouvoir se fier à ceux qu’il y rencontre. Vous vous engagez donc à dire vrai sur votre identité, votre âge, votre situation matrimoniale et vos enfants ; à tenir votre Profil à jour ; à ne publier que des photos récentes de vous-même ; et à utiliser votre compte en personne, sans le prêter, le vendre ni le partager. Vous vous engagez à traiter chaque Membre avec respect, quels que soient son origine, son courant ou sa manière de pratiquer. Un refus, un silence ou un blocage est une réponse, que vous ne devez pas contourner par un autre compte, par une autre personne ou en dehors du Service. Il est interdit de harceler, menacer, faire chanter, injurier ou diffamer quiconque ; d’inciter à la haine ou à la discrimination ; de faire l’apologie de la violence ou du terrorisme ; et de recruter pour un mouvement politique ou religieux. Il est interdit de publier ou d’envoyer un Contenu dénudé ou sexuel ; de proposer ou de demander un service sexuel ; de montrer un mineur ou de chercher à en contacter un ; et de proposer un mariage forcé, ou un mariage dont le but est un paiement ou un titre de séjour. Le Service est réservé à un usage privé. Vous ne devez pas demander à un Membre de l’argent, des cadeaux, des coordonnées bancaires ou des papiers d’identité, quel qu’en soit le motif ; proposer un placement, un prêt ou un emploi ; faire la publicité de biens, de services ou d’autres sites ; ni envoyer le même message à un grand nombre de personnes. Votre Profil ne doit montrer ni votre numéro, ni votre adresse, ni vos comptes sur d’autres réseaux : ne les donnez que dans une discussion, et seulement quand vous le souhaitez. Ce qu’un Membre vous dit ou vous montre n’est confié qu’à vous. Vous ne devez pas publier ni transmettre ses photos, ses messages ou le fait qu’il est inscrit ; enregistrer un appel ou un message vocal ; copier une photo éphémère, ou une photo floutée qui vous a été dévoilée ; ni vous servir de ce que vous avez appris pour le retrouver chez lui, à son travail ou par sa famille sans son accord. Ce devoir demeure après la fin de la discussion et après le départ de l’un de vous. Vous ne devez pas entraver le fonctionnement du Service, et notamment pas collecter des Profils, à la main ou par un programme ; utiliser un robot ou une version modifiée de l’Application ; diffuser un logiciel ou un lien malveillant ; tenter d’entrer dans le compte d’autrui ou dans les systèmes de la Société ; contourner une limite, un paiement ou une vérification ; profiter d’un essai ou d’un code plus souvent qu’il n’est offert ; ni vous réinscrire après une exclusion. Vous respectez les droits d’autrui sur son nom, son image et ses œuvres, ainsi que la loi du pays où vous vous trouvez. Vous avez aussi votre part dans votre sécurité. Prenez le temps de connaître une personne avant de la voir ; fixez le premier rendez-vous dans un lieu public ; dites à un proche où vous allez ; venez et repartez par vos propres moyens ; et n’envoyez jamais d’argent à une personne connue sur le Service, si touchante que soit son histoire. La Société ne demande jamais votre mot de passe ni un code que vous avez reçu. Si un Membre enfreint ces règles ou semble avoir moins de dix-huit (18) ans, signalez-le depuis son Profil ou depuis la discussion ; vous pouvez aussi le bloquer à tout moment. Un signalement se fait de bonne foi : accuser sciemment à tort est un manquement à ces conditions. En cas de danger, appelez d’abord les secours, car un signalement ne remplace pas une plainte. Un manquement à cet article peut entraîner le retrait du Contenu, un avertissement, ou la limitation, la suspension ou la fermeture de votre compte selon l’article 14, en proportion de sa gravité et de sa répétition. Vous répondez du tort qu’il cause aux Membres, aux tiers ou à la Société, qui peut porter les faits à la connaissance des autorités lorsque la loi l’exige ou le permet.',
      },
      {
        title: '7.2. Vos Contenus et leur diffusion',
        content:
          'Vos Contenus restent les vôtres et vous en répondez. Vous autorisez gratuitement la Société à les stocker, redimensionner, flouter et afficher, dans la mesure où le Service le demande et tant qu’ils y figurent ; ils ne servent à aucune publicité sans votre accord. Les autres Membres voient votre Profil selon vos réglages, et vos messages sont adressés à leur seul destinataire. La modération peut refuser ou retirer un Contenu contraire à ces conditions et lire une discussion qui lui est signalée. Une photo floutée ou éphémère est plus difficile à copier, mais celui qui la voit peut toujours photographier son écran.',
      },
    ],
  },
  {
    title: '8. Prix et paiement',
    data: [
      {
        title: '8.1. Prix',
        content:
          'Le prix toutes taxes comprises, la durée et les conditions de renouvellement sont affichés avant chaque achat. Un prix par jour ou par mois sert à comparer les formules : la période choisie se paie en une (1) fois. Un code promotionnel ou un essai gratuit vaut aux conditions annoncées avec lui. Un nouveau tarif ne touche pas une période déjà payée et vous est annoncé avant de s’appliquer à un renouvellement.',
      },
      {
        title: '8.2. Payer sur {{displayDomain}}',
        content:
          'Vous payez par votre compte dans une Boutique ou, lorsque ce choix vous est proposé, par carte auprès de Stripe (https://stripe.com). Le numéro complet et le cryptogramme de votre carte vont directement à ce prestataire. La Société ne conserve que la preuve de l’achat et, pour une carte, une empreinte qui sert aux renouvellements, jusqu’à un (1) an après la fin de l’Abonnement.',
      },
    ],
  },
  {
    title: '9. Durée, renouvellement et résiliation des abonnements',
    data: [
      {
        title: '9.1. Souscription',
        content:
          'L’Abonnement commence à la confirmation du paiement. S’il débute par un essai gratuit, il est facturé à la fin de l’essai, sauf si vous l’avez résilié au moins vingt-quatre (24) heures avant.',
      },
      {
        title: '9.2. Durée',
        content:
          'L’Abonnement court pour la durée choisie, que vous l’utilisiez ou non. Son échéance figure dans les paramètres de l’Application.',
      },
      {
        title: '9.3. Reconduction tacite',
        content:
          'Sauf résiliation, l’Abonnement est reconduit à son échéance pour la durée et au prix annoncés lors de l’achat. Les Options ne sont jamais reconduites.',
      },
      {
        title: '9.4. Prélèvement automatique et résiliation',
        content:
          'Chaque renouvellement est prélevé sur le même moyen de paiement. Vous pouvez l’arrêter jusqu’à vingt-quatre (24) heures avant l’échéance, et gardez vos avantages jusqu’à la fin de la période payée. Pour un achat dans une Boutique, désactivez le renouvellement dans les abonnements de votre compte Apple ou Google. Pour un paiement par carte, résiliez dans les paramètres de l’Application, puis suivez dans les vingt-quatre (24) heures le lien reçu par e-mail ; sans cela, la résiliation n’est pas enregistrée. En cas de difficulté, écrivez à {{contactMail}}. Désinstaller l’Application ne résilie rien.',
      },
    ],
  },
  {
    title: '10. Droit de rétractation',
    data: [
      {
        title: '',
        content:
          'Selon l’article L. 221-18 du Code de la consommation, vous pouvez vous rétracter d’un achat dans les quatorze (14) jours, sans donner de motif. Envoyez au service client une déclaration claire avec votre nom, l’adresse e-mail de votre compte, l’achat et sa date. Vous êtes remboursé dans les quatorze (14) jours sur le moyen de paiement utilisé ; si vous avez demandé à profiter du Service tout de suite, la part déjà fournie peut être déduite. Pour un achat dans une Boutique, demandez le remboursement à Apple ou à Google.',
      },
    ],
  },
  {
    title: '11. Suspension et suppression du compte',
    data: [
      {
        title: '',
        content:
          'Dans les paramètres, vous pouvez suspendre votre compte, ce qui masque votre Profil jusqu’à votre prochaine connexion, ou le supprimer. Après une suppression, vos données sont effacées dans les délais de la charte vie privée ; si vous revenez peu après, le compte peut être réactivé. La suspension ne prolonge pas un Abonnement et n’arrête pas son renouvellement. Résiliez votre Abonnement avant de partir, surtout s’il a été pris dans une Boutique, où la Société ne peut pas l’arrêter pour vous.',
      },
    ],
  },
  {
    title: '12. Disponibilité et responsabilité',
    data: [
      {
        title: '',
        content:
          'La Société s’efforce de rendre {{displayDomain}} accessible à toute heure, peut l’interrompre pour une maintenance et vous demander de mettre l’Application à jour. Elle répond de la bonne fourniture du Service et de la garantie légale de conformité ; rien ici ne réduit vos droits de consommateur. Elle ne contrôle ni l’état civil ni les antécédents des Membres, et un numéro ou un visage vérifié ne garantit pas leur sincérité. Elle retire promptement tout Contenu manifestement illicite qui lui est signalé. Les rencontres ont lieu à votre initiative. Les appels audio ne permettent pas de joindre les secours.',
      },
    ],
  },
  {
    title: '13. Propriété intellectuelle et données personnelles',
    data: [
      {
        title: '',
        content:
          'Le nom {{brand}}, ses logos, textes, dessins, logiciels et sa base de données appartiennent à la Société ou à ses concédants ; vous ne pouvez les utiliser que pour vos besoins personnels. La Société est responsable du traitement de vos données. Votre origine et votre pratique religieuse sont des données sensibles, traitées seulement avec votre consentement explicite. La charte vie privée dit ce qui est recueilli, qui le reçoit, pour combien de temps, et comment exercer vos droits.',
      },
    ],
  },
  {
    title: '14. Résiliation par la Société',
    data: [
      {
        title: '',
        content:
          'En cas de manquement à ces conditions, la Société peut vous avertir, ou limiter, suspendre ou fermer votre compte, selon la gravité des faits. Elle agit sans préavis lorsque la sécurité d’autrui l’exige. Elle vous donne ses motifs, que vous pouvez contester auprès du service client.',
      },
    ],
  },
  {
    title: '15. Droit applicable et litiges',
    data: [
      {
        title: '',
        content:
          'Ces conditions sont soumises au droit français, sans vous priver des règles impératives qui protègent les consommateurs dans votre pays de résidence. Si une clause est nulle, les autres demeurent. En cas de désaccord, adressez-vous d’abord au service client. À défaut de solution, vous pouvez saisir gratuitement le médiateur de la consommation, {{mediator}}, ou le tribunal compétent, notamment celui de votre domicile.',
      },
    ],
  },
]
