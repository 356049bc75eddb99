import {route} from '#/app/navigation/routeTypes'

/** The settings, the promotions and links in texts pass `auth` and `hash`. No page uses them. */
type LegalPageParams = {isModal?: boolean; auth?: boolean; hash?: string} | undefined

export const legalRoutes = {
  CGU: route<LegalPageParams>(['Main', 'AuthStack', 'RegisterInfo'], () => require('./CGUPage').CGUPage),
  Privacy: route<LegalPageParams>(['Main', 'AuthStack', 'RegisterInfo'], () => require('./PrivacyPage').PrivacyPage),
  LegalNotice: route<LegalPageParams>(['Main', 'AuthStack'], () => require('./LegalNotice').LegalNotice),
  DataPrivacy: route<LegalPageParams>('Main', () => require('./DataPrivacyPage').DataPrivacyPage),
}
