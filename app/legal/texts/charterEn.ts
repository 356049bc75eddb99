/*
 * Holds the English wording of the privacy charter as plain data, which the `dataEn` loader of the
 * charter imports when a member opens it. The loader fills the slots, in titles as well as in
 * contents, and `LegalPage` lists the sections in the order written here. `{{name}}`,
 * `{{street}}`, `{{town}}` and `{{hostName}}` come from the company's settings, while `{{site}}`,
 * `{{domain}}` and `{{privacyMail}}` depend on the brand.
 */
import type {LegalSection} from '../legalText'

/**
 * The test of the legal texts expects 6, 1, 1, 1, 1, 1 and 4 items, the same as in the other
 * languages, so a paragraph added here must be added there too. It also rejects the name of the
 * other brand, which the text calls "our other edition". Numbers are typed into the titles, and
 * 7.4 refers to section 5 by number, so moving a section means correcting both. An empty title
 * marks an item that has only its content, and 7.3 holds a list of entries instead of a string.
 */
export const text: LegalSection[] = [
  {
    title: '1. The data that you give and that we collect',
    data: [
      {
        title:
          '1.1 When you create an account on {{site}} or in the app, we collect the following data and keep it for two (2) years after your last visit, or three (3) months after you delete your account:',
        content:
          'Your sex, first name, date of birth, country and town, your e-mail address or telephone number, and your password or the identifier of your Google, Apple or Facebook account. Without these no account can be opened on {{site}}.',
      },
      {
        title:
          '1.2 When you fill in your profile and use {{site}}, we collect the following data and keep it for the same time:',
        content:
          'Your photos, marital status, children, education, work, appearance, tastes, plans, texts and search criteria; your invitations, visits, messages, voice messages and ephemeral photos; and, if you allow it, the position of your phone. You give these as you choose, through the forms of {{site}} and of the app, though a photo may be required. Conversations are encrypted on their way and stored on our servers; they are not encrypted end to end. The app does not record calls. A verification selfie is kept for one (1) month, reports and support requests for three (3) years.',
      },
      {
        title:
          '1.3 When you register or change your profile on {{site}}, you may give the following sensitive data, which we keep for the same time:',
        content:
          'Your origin, your religious beliefs and your religious practice. We process them only with your prior, explicit consent, in order to show them on your profile and to suggest members to you. As our forms remind you, you can see, correct or delete them and withdraw your consent by writing to {{privacyMail}}.',
      },
      {
        title:
          '1.4 We keep your connection data on {{site}} for one (1) year, and statistics of use for twenty-five (25) months.',
        content:
          'These are your IP address, the model, system, language and identifiers of your device, the screens that you open, and crash reports. When you register or sign in on {{site}} or in the app, your IP address also tells us your country and whether you use a VPN. It is not used to follow your movements.',
      },
      {
        title:
          '1.5 When you buy something on {{site}} or in the app, we keep the following data for ten (10) years for our accounts:',
        content: 'The invoices and store receipts, and the product, amount, date and time of each transaction.',
      },
      {
        title:
          '1.6 When you pay by card on {{site}} or in the app, we keep a token that identifies the card until one (1) year after your subscription has ended.',
        content:
          'You enter your card in a form of our payment provider, Stripe, which alone receives its full number and security code. The token serves for renewals and refunds. When you pay through the App Store or Google Play, we receive nothing about your card.',
      },
    ],
  },
  {
    title: '2. What we do with your data',
    data: [
      {
        title: '',
        content:
          'We use it to provide {{site}} and the app, as our contract with you requires: to run your account, show your profile, suggest members, carry your messages and calls, and handle your purchases. In our legitimate interest we use it to moderate content, fight fake profiles, answer your requests, mend faults, compare versions of a screen or an offer, and measure our audience and advertising. With your consent we use your position, verify your face and send you notifications and offers. We also keep what the law obliges us to keep. The service is closed to anyone under eighteen (18).',
      },
    ],
  },
  {
    title: '3. Who receives your data',
    data: [
      {
        title: '',
        content:
          'We do not sell your data. Other members of {{site}} and those of our other edition see your profile and what you send them; during a call the two phones exchange their IP addresses. Our moderators, customer service and technicians see what their task requires. Our providers receive what their role requires: {{hostName}} for hosting; the carriers of our e-mails and text messages; Apple, Google and Stripe for payments; Apple, Google or Facebook if you sign in through them; Google Firebase and Batch for notifications, statistics and crash reports, with your member number and details of your account such as your first name, date of birth, sex, country and purchases; Adjust to link your registration and purchases to an advertisement, with your member number, your sex and the amounts; the host of our advice videos to show them; and the GIF service for the words that you search. Google may use its statistics for advertising, unless you have refused tracking on an iPhone. Some process data outside the European Union, under an adequacy decision or the European Commission’s standard contractual clauses. Authorities receive data where the law requires it.',
      },
    ],
  },
  {
    title: '4. The data controller',
    data: [{title: '', content: 'The controller of your data is {{name}}, {{street}}, {{town}}.'}],
  },
  {
    title: '5. Your rights of objection, access, rectification and erasure',
    data: [
      {
        title: '',
        content:
          'Under Regulation (EU) 2016/679 and the French Data Protection Act of 6 January 1978 you may see your data, correct it, have it erased, receive it in a reusable form, restrict or object to its use, withdraw a consent, and leave instructions for after your death. Write to {{privacyMail}} or to {{name}}, {{street}}, {{town}}, with something that proves your identity, such as a message from the address of your account. We answer within one (1) month, or tell you why we need up to two (2) more. You may also complain to the CNIL or to the data protection authority of your country.',
      },
    ],
  },
  {
    title: '6. Keeping your password safe',
    data: [
      {
        title: '',
        content:
          'Choose a long password that you use nowhere else, with capitals, small letters, digits and signs, and without your name or date of birth. Give it to nobody: we never ask for it. Sign out on a phone that you share, and change your password at the slightest doubt.',
      },
    ],
  },
  {
    title: '7. Cookies',
    data: [
      {
        title: '7.1. What is a cookie?',
        content:
          'A cookie is a small file that {{site}} leaves in your browser to remember your session, your choices and how you arrived. It holds an identifier, and neither your name nor your profile. The app keeps your session and preferences on your phone instead, and its measuring tools use identifiers of the device.',
      },
      {
        title: '7.2. How long are cookies kept?',
        content: 'A cookie stays on your device for thirteen (13) months at most.',
      },
      {
        title: '7.3. The cookies placed when you browse our site',
        content: [
          {
            subTitle: '7.3.1. Our own cookies',
            subContent:
              'Service and type of cookie, role and data collected, duration: .{{domain}}, sign-in cookie, signs you in automatically, 13 months; .{{domain}}, consent cookie, records that you accepted the cookie policy, 6 months; .{{domain}}, session cookie, lets the site work, the length of your visit; .{{domain}}, campaign cookie, records which advertisement brought you, 30 days; .{{domain}}, profile cookie, records the check of your profile data, 30 days.',
          },
          {
            subTitle: '7.3.2. Cookies of other parties',
            subContent:
              'Service and type of cookie, role and data collected, duration: .facebook.com, session and security cookies, let you sign in with Facebook, from the length of your visit to 13 months. Service and type of cookie, role and data collected, duration, consent asked: Google, audience cookie, counts visits and pages seen, 13 months, yes; advertising networks, campaign cookies, link a registration to an advertisement, 13 months, yes.',
          },
        ],
      },
      {
        title: '7.4. How can you refuse cookies?',
        content:
          'The privacy settings of Chrome, Safari, Firefox and Edge let you block or delete cookies, and some can send a "Do Not Track" request. Without its session cookie {{site}} cannot keep you signed in. On an iPhone you can refuse advertising tracking when the app asks; on Android you can delete your advertising identifier in the phone’s settings. Neither stops the app’s statistics, to which you can object as section 5 describes.',
      },
    ],
  },
]
