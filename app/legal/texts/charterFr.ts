/*
 * Holds the French wording of the privacy charter, with the same seven section numbers and the
 * same nesting as the Spanish charter, exported under the same name, text. A consumer can
 * therefore treat either language alike, but must alias the import if it loads both in one module.
 * The text is static: the {{...}} names are left as literal characters, and their spelling must
 * match across languages for one set of values to fill both. A change to a period, a recipient or
 * a right has to be carried into the other language by hand, since nothing links the two arrays.
 */
import type {LegalSection} from '../legalText'

/**
 * Strings are single-quoted, so French elisions use the curly apostrophe; a straight one would end
 * the string. Periods are written as a word and a figure, and both must change together. In 7.3.1
 * a cookie table is flattened: commas part the columns, semicolons the rows, and the dot before
 * {{domain}} is literal, so the value needs no dot of its own. The 13 months in 7.2 is a ceiling
 * over the durations listed in 7.3 (13 months, 6 months, 30 days, one visit); a longer cookie
 * would contradict it. In section 5, one month plus two more makes three months at most.
 */
export const text: LegalSection[] = [
  {
    title: '1. Les données que vous déclarez et que nous recueillons',
    data: [
      {
        title:
          '1.1 Quand vous créez un compte sur {{site}} ou dans l’application, nous recueillons ces données, conservées deux (2) ans après votre dernière connexion ou trois (3) mois après la suppression du compte :',
        content:
          'Votre sexe, votre prénom, votre date de naissance, votre pays et votre ville, votre adresse e-mail ou votre numéro de téléphone, et votre mot de passe ou l’identifiant de votre compte Google, Apple ou Facebook. Sans elles, aucun compte ne peut être ouvert sur {{site}}.',
      },
      {
        title:
          '1.2 Quand vous complétez votre profil et utilisez {{site}}, nous recueillons ces données, conservées pendant la même durée :',
        content:
          'Vos photos, votre situation familiale, vos enfants, vos études, votre métier, votre apparence, vos goûts, vos projets, vos textes et vos critères de recherche ; vos invitations, visites, messages, messages vocaux et photos éphémères ; et, si vous l’autorisez, la position de votre téléphone. Vous les donnez librement, par les formulaires de {{site}} et de l’application, même si une photo peut être exigée. Les discussions sont chiffrées pendant leur transport et conservées sur nos serveurs ; elles ne sont pas chiffrées de bout en bout. L’application n’enregistre pas les appels. Un selfie de vérification est gardé un (1) mois, les signalements et les demandes d’assistance trois (3) ans.',
      },
      {
        title:
          '1.3 Quand vous vous inscrivez ou modifiez votre profil sur {{site}}, vous pouvez déclarer ces données sensibles, conservées pendant la même durée :',
        content:
          'Votre origine, vos convictions et votre pratique religieuses. Nous ne les traitons qu’avec votre consentement explicite et préalable, pour les afficher sur votre profil et vous proposer des membres. Comme nos formulaires le rappellent, vous pouvez les consulter, les corriger, les supprimer et retirer votre consentement en écrivant à {{privacyMail}}.',
      },
      {
        title:
          '1.4 Nous conservons vos données de connexion à {{site}} pendant un (1) an, et les statistiques d’usage pendant vingt-cinq (25) mois.',
        content:
          'Il s’agit de votre adresse IP, du modèle, du système, de la langue et des identifiants de votre appareil, des écrans que vous ouvrez et des rapports de panne. À l’inscription et à la connexion, sur {{site}} ou dans l’application, votre adresse IP nous indique aussi votre pays et l’usage d’un VPN. Elle ne sert pas à suivre vos déplacements.',
      },
      {
        title:
          '1.5 Quand vous faites un achat sur {{site}} ou dans l’application, nous conservons ces données pendant dix (10) ans pour notre comptabilité :',
        content:
          'Les factures et les reçus des boutiques, ainsi que le produit, le montant, la date et l’heure de chaque transaction.',
      },
      {
        title:
          '1.6 Quand vous payez par carte sur {{site}} ou dans l’application, nous conservons une empreinte qui identifie la carte jusqu’à un (1) an après la fin de votre abonnement.',
        content:
          'Nous ne conservons ni le numéro complet de votre carte ni son cryptogramme, que seul reçoit notre prestataire de paiement, Stripe. Si vous payez par l’App Store ou Google Play, nous ne recevons rien de votre carte.',
      },
    ],
  },
  {
    title: '2. Ce que nous faisons de vos données',
    data: [
      {
        title: '',
        content:
          'Elles servent à fournir {{site}} et l’application, comme notre contrat le demande : gérer votre compte, afficher votre profil, vous proposer des membres, acheminer vos messages et vos appels, traiter vos achats. Dans notre intérêt légitime, elles servent à modérer les contenus, écarter les faux profils, répondre à vos demandes, corriger les pannes, comparer des variantes d’un écran ou d’une offre, et mesurer notre audience et nos publicités. Avec votre consentement, nous utilisons votre position, vérifions votre visage et vous envoyons des notifications et des offres. Nous gardons enfin ce que la loi nous impose de garder. Le service est interdit aux moins de dix-huit (18) ans.',
      },
    ],
  },
  {
    title: '3. Qui reçoit vos données',
    data: [
      {
        title: '',
        content:
          'Nous ne vendons pas vos données. Les autres membres de {{site}} et ceux de notre autre édition voient votre profil et ce que vous leur envoyez ; pendant un appel, les deux téléphones échangent leurs adresses IP. La modération, le service client et les techniciens voient ce que leur tâche demande. Nos prestataires reçoivent ce qui est utile à leur rôle : {{hostName}} pour l’hébergement ; ceux qui acheminent nos e-mails et nos SMS ; Apple, Google et Stripe pour les paiements ; Apple, Google ou Facebook si vous vous connectez par eux ; Google Firebase et Batch pour les notifications, les statistiques et les rapports de panne, avec votre numéro de membre et des éléments de votre compte comme votre prénom, votre date de naissance, votre sexe, votre pays et vos achats ; Adjust pour relier votre inscription et vos achats à une publicité, avec votre numéro de membre, votre sexe et les montants ; l’hébergeur de nos vidéos de conseils pour les afficher ; et le service de GIF pour les mots que vous y cherchez. Google peut utiliser ses statistiques pour la publicité, sauf si vous avez refusé le suivi sur iPhone. Certains traitent des données hors de l’Union européenne, en vertu d’une décision d’adéquation ou des clauses contractuelles types de la Commission européenne. Les autorités reçoivent des données lorsque la loi l’exige.',
      },
    ],
  },
  {
    title: '4. Le responsable du traitement',
    data: [{title: '', content: 'Le responsable du traitement de vos données est {{name}}, {{street}}, {{town}}.'}],
  },
  {
    title: '5. Vos droits d’opposition, d’accès, de rectification et de suppression',
    data: [
      {
        title: '',
        content:
          'Selon le règlement (UE) 2016/679 et la loi « Informatique et Libertés » du 6 janvier 1978, vous pouvez consulter vos données, les corriger, les faire effacer, les recevoir dans un format réutilisable, limiter leur usage ou vous y opposer, retirer un consentement et laisser des directives pour après votre décès. Écrivez à {{privacyMail}} ou à {{name}}, {{street}}, {{town}}, en justifiant de votre identité, par exemple en écrivant depuis l’adresse de votre compte. Nous répondons dans un délai d’un (1) mois, ou vous disons pourquoi il nous en faut jusqu’à deux (2) de plus. Vous pouvez aussi saisir la CNIL ou l’autorité de protection des données de votre pays.',
      },
    ],
  },
  {
    title: '6. La sécurité de votre mot de passe',
    data: [
      {
        title: '',
        content:
          'Choisissez un mot de passe long, que vous n’utilisez nulle part ailleurs, avec des majuscules, des minuscules, des chiffres et des signes, sans votre nom ni votre date de naissance. Ne le donnez à personne : nous ne le demandons jamais. Déconnectez-vous d’un téléphone partagé, et changez de mot de passe au moindre doute.',
      },
    ],
  },
  {
    title: '7. Les cookies',
    data: [
      {
        title: '7.1. Qu’est-ce qu’un cookie ?',
        content:
          'C’est un petit fichier que {{site}} dépose dans votre navigateur pour retenir votre session, vos choix et la façon dont vous êtes arrivé. Il contient un identifiant, mais ni votre nom ni votre profil. L’application, elle, garde votre session et vos préférences sur votre téléphone, et ses outils de mesure utilisent des identifiants de l’appareil.',
      },
      {
        title: '7.2. Combien de temps les cookies sont-ils conservés ?',
        content: 'Un cookie reste sur votre appareil treize (13) mois au plus.',
      },
      {
        title: '7.3. Les cookies déposés quand vous parcourez notre site',
        content: [
          {
            subTitle: '7.3.1. Nos propres cookies',
            subContent:
              'Service et type de cookie, rôle et données recueillies, durée : .{{domain}}, cookie de connexion, vous connecte automatiquement, 13 mois ; .{{domain}}, cookie de consentement, retient que vous avez accepté la politique des cookies, 6 mois ; .{{domain}}, cookie de session, fait fonctionner le site, le temps de la visite ; .{{domain}}, cookie de campagne, retient la publicité qui vous a amené, 30 jours ; .{{domain}}, cookie de profil, retient le contrôle des données de votre profil, 30 jours.',
          },
          {
            subTitle: '7.3.2. Les cookies de tiers',
            subContent:
              'Service et type de cookie, rôle et données recueillies, durée : .facebook.com, cookies de session et de sécurité, permettent la connexion par Facebook, du temps de la visite à 13 mois. Service et type de cookie, rôle et données recueillies, durée, recueil du consentement : Google, cookie d’audience, compte les visites et les pages vues, 13 mois, oui ; régies publicitaires, cookies de campagne, relient une inscription à une publicité, 13 mois, oui.',
          },
        ],
      },
      {
        title: '7.4. Comment refuser les cookies ?',
        content:
          'Les réglages de confidentialité de Chrome, Safari, Firefox et Edge permettent de bloquer ou d’effacer les cookies, et certains d’envoyer une demande « Ne pas me pister ». Sans son cookie de session, {{site}} ne peut pas vous garder connecté. Sur iPhone, vous pouvez refuser le suivi publicitaire quand l’application vous le demande ; sur Android, vous pouvez supprimer votre identifiant publicitaire dans les réglages du téléphone. Ni l’un ni l’autre n’arrête les statistiques de l’application, auxquelles vous pouvez vous opposer comme l’indique la section 5.',
      },
    ],
  },
]
