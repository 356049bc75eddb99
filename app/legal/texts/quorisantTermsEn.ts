/*
 * Contains the English terms of use as fifteen numbered articles of static text. Articles 1 and 3
 * fix the vocabulary that the rest relies on: {{displayDomain}} covers the web site and the app
 * together, {{site}} only the web site, and capitalised words such as Member, Extra or Store carry
 * the meanings set in article 3. Articles 5 to 9 are split into numbered sub-articles, while the
 * others hold one entry with an empty title. Here {{displayDomain}} also stands in a section
 * title, so replacing names in contents alone would leave braces in a heading.
 */
import type {LegalSection} from '../legalText'

/**
 * Numbers are cited across articles: 4 points to 11 for closing an account, 7.1 to 14 for
 * sanctions, so inserting an article means updating both. The count "Four (4) Extras" in 6.2
 * matches the list after it: Boost, Super Invitation, Second Chance, Incognito. In 9.4 the cut-off
 * is 24 hours before the due date: for one due Friday at 18:00, cancel by Thursday at 18:00. Card
 * payers have a second 24-hour limit, for following the e-mailed link, without which nothing is
 * recorded. The one-year card token in 8.2 repeats 1.6 of the charters, so change them together.
 */
export const text: LegalSection[] = [
  {
    title: '1. Legal information',
    data: [
      {
        title: '',
        content:
          'The web site {{site}} and its app, together called {{displayDomain}}, are published by {{name}} ({{form}}, share capital {{capital}}), {{street}}, {{town}}, registered as {{register}}. They are hosted by {{hostName}}, {{hostAddress}}. Customer service can be reached through the contact form of the app, by post, or by telephone: {{phone}}.',
      },
    ],
  },
  {
    title: '2. Purpose',
    data: [
      {
        title: '',
        content:
          '{{displayDomain}} brings together Muslim singles who are looking for a serious relationship with a view to marriage. These terms say what the Service gives you, what it costs and what each of us undertakes. The Company is not a marriage agency: you choose whom you talk to, and no meeting is promised.',
      },
    ],
  },
  {
    title: '3. Definitions',
    data: [
      {
        title: '',
        content:
          'In these terms, "Company" means {{name}}; "Site" means the web site at {{site}}; "App" means the {{brand}} app for Android and iOS; "Service" means all that {{displayDomain}} offers on the Site and in the App; "Member" means anyone who has opened an account; "Profile" means the photos, answers and texts by which Members present themselves; "Content" means all that a Member publishes or sends; "Subscription" means paid access for a set period; "Extra" means a single purchase that does not renew; "Store" means Apple’s App Store or Google Play.',
      },
    ],
  },
  {
    title: '4. Scope, acceptance and changes',
    data: [
      {
        title: '',
        content:
          'You accept these terms when you create your account. They apply to every use of {{displayDomain}} and can always be read in the App. The Company may change them. It tells you of any important change at least thirty (30) days beforehand, and you may then close your account free of charge as article 11 describes. A period already paid for stays under the terms of the day on which you bought it.',
      },
    ],
  },
  {
    title: '5. Registration and profile on {{displayDomain}}',
    data: [
      {
        title: '5.1. Registering on {{displayDomain}}',
        content:
          'Registration is free and open to people aged eighteen (18) or over, with one (1) account each. You give your sex, first name, date of birth, origin, town and a way to reach you, and then complete your Profile. The Company may ask you for a photo, to confirm your e-mail address or telephone number, or to have your face verified. The photos and texts of a Profile are moderated. Registering and signing in through a VPN may be refused.',
      },
      {
        title: '5.2. Your credentials',
        content:
          'You sign in with your e-mail address or telephone number and a password, or with a Google, Apple or Facebook account. These credentials, like the codes that you receive, are yours alone: give them to nobody. If you think that someone else knows them, change your password and tell customer service at once.',
      },
    ],
  },
  {
    title: '6. The services',
    data: [
      {
        title: '6.1. Free services',
        content:
          'Without paying you can create a Profile; add photos; discover and visit Profiles; search by the basic criteria; send a limited number of invitations; receive invitations; block or report a Member; and write to customer service in the App or at {{contactMail}}. What is free is not the same for women and for men, and some functions are limited to a number of uses a day. The App shows you these limits.',
      },
      {
        title: '6.2. Paid services',
        content:
          'Depending on the plan, a Subscription to {{displayDomain}} adds unlimited conversations with your contacts; unlimited invitations and visits; the advanced search; going back to a Profile that you passed; monthly Boosts and Super Invitations; and a badge. What each plan holds is shown before you buy. An audio call is possible only when both Members have agreed to it. Four (4) Extras are sold separately: a Boost makes your Profile more visible for twenty-four (24) hours; a Super Invitation comes before the others; a Second Chance takes you back to a Profile; Incognito mode shows your Profile only to Members whom you have approached.',
      },
    ],
  },
  {
    title: '7. Your obligations on {{displayDomain}}',
    data: [
      {
        title: '7.1. Rules of conduct',
        content:
          'People come to {{displayDomain}} to find someone to marry, and they have to be able to trust whom they meet. You therefore undertake to tell the truth about your identity, your age, your marital status and your children; to keep your Profile up to date; to publish only recent photos of yourself; and to use your account in person, without lending, selling or sharing it. You undertake to treat every Member with respect, whatever their origin, their school of thought or their way of practising. A refusal, a silence or a block is an answer, and you must not try to get round it with another account, through another person or outside the Service. You must not harass, threaten, blackmail, insult or defame anyone; incite hatred or discrimination; glorify violence or terrorism; or recruit for a political or religious movement. You must not publish or send nudity or sexual Content; offer or ask for sexual services; show a minor or seek contact with one; or propose a forced marriage, or a marriage whose purpose is a payment or a residence permit. The Service is for private use only. You must not ask a Member for money, gifts, bank details or identity papers, whatever the reason given; offer investments, loans or employment; advertise goods, services or other sites; or send the same message to large numbers of people. Your Profile must not show your telephone number, your address or your accounts on other networks: give these only in a conversation, and only when you feel ready. What Members tell or show you is entrusted to you alone. You must not publish or pass on their photos, their messages or the fact that they are registered; record a call or a voice message; copy an ephemeral photo, or a blurred photo that was unveiled to you; or use what you have learnt to find them at home, at work or through their family without their agreement. This duty continues after a conversation has ended and after either of you has left the Service. You must not interfere with the working of the Service. In particular you must not collect Profiles, by hand or with a program; use a robot or a modified version of the App; spread malicious software or links; try to enter another person’s account or the Company’s systems; get round a daily limit, a payment or a verification; take a free trial or a promotional code more often than it is offered; or register again after you have been excluded. You must respect the rights of others in their name, their image and their works, and the law of the country from which you use the Service. You also have a part in your own safety. Take the time to know someone before you meet; hold a first meeting in a public place; tell a relative or a friend where you are going; arrange your own way there and back; and never send money to someone whom you met on the Service, however moving their story. Be wary of anyone who presses you to leave the App at once, who avoids every call, or whose account of themselves keeps changing. The Company never asks for your password or for a code that you have received, and anyone who does so in its name is an impostor. If a Member breaks these rules, or seems to be under eighteen (18), report them from their Profile or from the conversation; you can also block them at any time. Reports must be made in good faith: knowingly accusing someone falsely is itself a breach of these terms. If you or anyone else is in danger, contact the emergency services first, since a report to the Company does not replace a complaint to the police. A breach of this article may lead to the removal of the Content, to a warning, or to the limitation, suspension or closure of your account under article 14, in proportion to how serious it is and whether it is repeated. You answer for the harm that your breach causes to other Members, to third parties or to the Company, and the Company may hand the facts to the authorities where the law requires or allows it.',
      },
      {
        title: '7.2. Your Content and who sees it',
        content:
          'Your Content remains yours and you answer for it. You allow the Company, free of charge, to store, resize, blur and display it as far as the Service requires and for as long as it is there; it is used in no advertisement without your agreement. Other Members see your Profile within the settings that you chose, and your messages go to their recipient only. Moderators may refuse or remove Content that breaks these terms and may read a conversation that is reported to them. A blurred or ephemeral photo is harder to copy, but whoever sees it can still photograph their screen.',
      },
    ],
  },
  {
    title: '8. Prices and payment',
    data: [
      {
        title: '8.1. Prices',
        content:
          'The price including taxes, the period and the terms of renewal are shown before every purchase. A price per day or per month is there to compare plans: the chosen period is paid in one (1) payment. A promotional code or a free trial holds on the terms announced with it. A new price does not affect a period already paid for, and you are told of it before it applies to a renewal.',
      },
      {
        title: '8.2. Paying on {{displayDomain}}',
        content:
          'You pay through your Store account or, where this choice is offered, by card through Stripe (https://stripe.com). Your full card number and security code go straight to that provider. The Company keeps only the proof of the purchase and, for a card, a token that serves for renewals, until one (1) year after the Subscription has ended.',
      },
    ],
  },
  {
    title: '9. Duration, renewal and cancellation of subscriptions',
    data: [
      {
        title: '9.1. Subscribing',
        content:
          'A Subscription starts when the payment is confirmed. If it begins with a free trial, it is charged when the trial ends, unless you have cancelled at least twenty-four (24) hours before.',
      },
      {
        title: '9.2. Duration',
        content:
          'A Subscription runs for the period that you chose, whether or not you use it. Its due date is shown in the settings of the App.',
      },
      {
        title: '9.3. Tacit renewal',
        content:
          'Unless you cancel, the Subscription is renewed on its due date for the period and at the price announced when you bought it. Extras are never renewed.',
      },
      {
        title: '9.4. Automatic payment and how to stop it',
        content:
          'Each renewal is charged to the same means of payment. You can stop it until twenty-four (24) hours before the due date, and you keep your benefits to the end of the paid period. If you bought in a Store, turn off renewal in the subscriptions of your Apple or Google account. If you paid by card, cancel in the settings of the App and then follow, within twenty-four (24) hours, the link that you receive by e-mail; without this step the cancellation is not recorded. In case of difficulty write to {{contactMail}}. Removing the App cancels nothing.',
      },
    ],
  },
  {
    title: '10. Right of withdrawal',
    data: [
      {
        title: '',
        content:
          'Under article L. 221-18 of the French Consumer Code you may withdraw from a purchase within fourteen (14) days without giving a reason. Send customer service a clear statement with your name, the e-mail address of your account, the purchase and its date. You are refunded within fourteen (14) days by the means with which you paid; if you asked for the Service to start at once, the part already provided may be deducted. For a purchase in a Store, ask Apple or Google for the refund.',
      },
    ],
  },
  {
    title: '11. Suspending and deleting your account',
    data: [
      {
        title: '',
        content:
          'In the settings you can suspend your account, which hides your Profile until you sign in again, or delete it. After a deletion your data is erased within the periods of the privacy charter; if you come back soon afterwards, the account may be reactivated. A suspension neither extends a Subscription nor stops its renewal. Cancel your Subscription before you leave, above all one from a Store, which the Company cannot stop for you.',
      },
    ],
  },
  {
    title: '12. Availability and liability',
    data: [
      {
        title: '',
        content:
          'The Company strives to keep {{displayDomain}} available at all hours, may interrupt it for maintenance, and may ask you to update the App. It answers for the proper supply of the Service and for the legal guarantee of conformity; nothing here reduces your rights as a consumer. It does not check the civil status or the background of Members, and a verified number or face is no guarantee of sincerity. It promptly removes plainly unlawful Content that is reported to it. Meetings take place on your own initiative. Audio calls cannot reach the emergency services.',
      },
    ],
  },
  {
    title: '13. Intellectual property and personal data',
    data: [
      {
        title: '',
        content:
          'The name {{brand}}, its logos, texts, drawings, software and database belong to the Company or its licensors; you may use them for your personal needs only. The Company is the controller of your personal data. Your origin and your religious practice are sensitive data, processed only with your explicit consent. The privacy charter says what is collected, who receives it, how long it is kept and how to exercise your rights.',
      },
    ],
  },
  {
    title: '14. Termination by the Company',
    data: [
      {
        title: '',
        content:
          'If you break these terms the Company may warn you, or limit, suspend or close your account, according to how serious the facts are. It acts without notice where the safety of others requires it. It gives you its reasons, and you may contest them with customer service.',
      },
    ],
  },
  {
    title: '15. Governing law and disputes',
    data: [
      {
        title: '',
        content:
          'These terms are governed by French law, without depriving you of the mandatory consumer protection of the country where you live. If one clause is void, the others stand. In a dispute, turn first to customer service. If no solution is found, you may go free of charge to the consumer mediator, {{mediator}}, or to the competent court, including that of your home.',
      },
    ],
  },
]
