/** Helpers, constants, selectors and services for the features. Inside this folder, import the single files instead. */

export {criteriaLabelKey} from '#/app/i18n/criteriaLabelKey'
export {
  br2nl,
  getDayOfWeek,
  getDicoByCount,
  getDicoByEntity,
  getDicoByVariables,
  getStringVariables,
} from '#/app/i18n/dictionaryHelpers'
export {displayXmppMessage, getDico, type Translate} from '#/app/i18n/getDico'
export {checkLocale, setLanguage, valueLocal} from '#/app/i18n/language'
export {sentence} from '#/app/i18n/sentence'
export type {TextKey} from '#/app/i18n/translations'
export {translator} from '#/app/i18n/translator'
export {checkAppQuorisant, getAppname} from '#/core/config/brand'
export {isNumeric} from '#/core/config/validators'
export {ANALYTIC_EVENTS} from '../config/analyticEvents'
export * from '../config/appConstants'
export {checkFieldInObjectConfig, getConfigs} from '../config/environment'
export {LIST_USER, type ListPosition, type ListUser, ListUserService} from '../config/ListUserService'
export {ADJUST_EVENTS, LogService, onSendEventTrackingPaymentAmount} from '../config/LogService'
export * from '../config/registrationSteps'
export * from '../config/selectors'
export {formatCountryData, getFlagEmoji} from './choices/countries'
export {flagOrigin, formatLanguageData, formatOriginData} from './choices/origins'
export {VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from './choices/pickerRows'
export {searchData} from './choices/searchData'
export {hasOwnProfile} from './hasOwnProfile'
export {checkPass as validPasswd, checkPasword} from './input/passwordStrength'
export {
  countriesSupportFirstZero,
  formatDisplaySmsCode,
  formatInputPhone,
  formatPhoneNumber,
  internationalNumber,
  type PhoneInputValue,
} from './input/phoneNumbers'
export {
  checkPhraseInText,
  checkWordInObject,
  hasSpecialChars,
  hasVietnameseAccent,
  hasWhiteSpace,
  isEmail,
  isGiven,
  isNameValid,
  isPassWordInValid,
  isPhoneNumberValid,
  isPostcode,
  isString,
  isUsernameValid,
  maxLength,
  minLength,
  requireData,
  required,
  substringNullSafe,
} from './input/validation'
export {getOnlineStateStyle, hex2rgba, randomGadientColor, splitGradient} from './look/colours'
export {
  BAR,
  bottomBarSpace,
  heightPercentageToDP,
  isIos,
  isIphoneXOrUp,
  responsiveFontWidth,
  screenRatio,
  tabBarHeight,
  widthPercentageToDP,
} from './look/screenSize'
export {buildDynamicLink, buildURL} from './phone/dynamicLink'
export {getExperimentID, variantIn} from './phone/experiments'
export {KeyBoardDismiss} from './phone/KeyBoardDismiss'
export {listenStatusNetwork, unMountListenStatusNetwork} from './phone/networkStatus'
export {myLocation, tryWithPermission} from './phone/permissions'
export {
  buildPicture,
  dataPhoto,
  showLibraryDevice,
  VALID_FILE_TYPES,
} from './phone/photos'
export {randomIdentifier} from './phone/randomIdentifier'
export {getItemStorage, removeItemStorage, setItemStorage} from './phone/storage'
export {versionCompare} from './phone/versionCompare'
export {hasEmoji} from './text/emoji'
export {heightQuestion} from './text/heightQuestion'
export {hideEmail} from './text/hideEmail'
export {checkTypeXmppMessage} from './text/notificationText'
export {
  beginningOf,
  capitalize,
  cutTo,
  detectDelimiter,
  inCapitals,
  inSentence,
  normalize,
  replaceSpace,
  splitCampaignName,
  splitStringWithLinks,
  splitTitleBold,
  truncate,
} from './text/texts'
export {keepUnsentText, unsentTextFor} from './text/unsentText'
export {caculateAge, isBirthdayFormat, isBirthdayValid, notOlderEnough, tooOld} from './time/birthday'
export {clockTime, formatDate, formatDateLocale, formatTimeCall, fromNow, fromNowAtTime} from './time/dates'
export {delay} from './time/delay'
