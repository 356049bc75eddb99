const KEYS = [
  'NSCameraUsageDescription',
  'NSPhotoLibraryUsageDescription',
  'NSMicrophoneUsageDescription',
  'NSLocationWhenInUseUsageDescription',
  'NSUserTrackingUsageDescription',
  // The camera and the motion kit can read the sensors: the App Store wants a text, though the question is never shown.
  'NSMotionUsageDescription',
]

/** What an iPhone shows when the app asks for a permission, in the order of the keys. */
const TEXTS = {
  en: [
    'To take photos for your profile and your conversations, and to verify that it is you.',
    'To choose photos for your profile and your conversations.',
    'To record voice messages and to make calls.',
    'To find your city and members near you.',
    'To learn which advertisement brought you to us.',
    'To keep your photos upright, however you hold the phone.',
  ],
  fr: [
    'Pour prendre des photos pour votre profil et vos conversations, et vérifier que c’est bien vous.',
    'Pour choisir des photos pour votre profil et vos conversations.',
    'Pour enregistrer des messages vocaux et passer des appels.',
    'Pour trouver votre ville et les membres près de chez vous.',
    'Pour savoir quelle publicité vous a fait découvrir l’application.',
    'Pour que vos photos soient droites, quelle que soit la position du téléphone.',
  ],
  nl: [
    'Om foto’s te maken voor je profiel en je gesprekken, en om te bevestigen dat jij het bent.',
    'Om foto’s te kiezen voor je profiel en je gesprekken.',
    'Om spraakberichten op te nemen en te bellen.',
    'Om je woonplaats en leden bij jou in de buurt te vinden.',
    'Om te weten welke advertentie je bij ons heeft gebracht.',
    'Om je foto’s rechtop te houden, hoe je je telefoon ook vasthoudt.',
  ],
}

const permissionTexts = Object.fromEntries(
  Object.entries(TEXTS).map(([language, texts]) => [
    language,
    Object.fromEntries(KEYS.map((key, index) => [key, texts[index]])),
  ]),
)

module.exports = {permissionTexts}
