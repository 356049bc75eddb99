export {BaseHeader} from './BaseHeader'
export {DefaultHeader} from './DefaultHeader'
export {HeaderMyProfile} from './HeaderMyProfile'
