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
export {ANALYTIC_EVENTS} from './analyticEvents'
export * from './appConstants'
export {checkFieldInObjectConfig, getConfigs} from './environment'
export {hasOwnProfile} from './hasOwnProfile'
export {formatCountryData, getFlagEmoji} from './helpers/choices/countries'
export {flagOrigin, formatLanguageData, formatOriginData} from './helpers/choices/origins'
export {VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from './helpers/choices/pickerRows'
export {searchData} from './helpers/choices/searchData'
export {checkPass as validPasswd, checkPasword} from './helpers/input/passwordStrength'
export {
  countriesSupportFirstZero,
  formatDisplaySmsCode,
  formatInputPhone,
  formatPhoneNumber,
  internationalNumber,
  type PhoneInputValue,
} from './helpers/input/phoneNumbers'
export {
  checkPhraseInText,
  checkWordInObject,
  hasSpecialChars,
  hasVietnameseAccent,
  hasWhiteSpace,
  isEmail,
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
} from './helpers/input/validation'
export {getOnlineStateStyle, hex2rgba, randomGadientColor, splitGradient} from './helpers/look/colours'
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
} from './helpers/look/screenSize'
export {buildDynamicLink, buildURL} from './helpers/phone/dynamicLink'
export {getExperimentID, variantIn} from './helpers/phone/experiments'
export {KeyBoardDismiss} from './helpers/phone/KeyBoardDismiss'
export {listenStatusNetwork, unMountListenStatusNetwork} from './helpers/phone/networkStatus'
export {myLocation, tryWithPermission} from './helpers/phone/permissions'
export {
  buildPicture,
  dataPhoto,
  showLibraryDevice,
  VALID_FILE_TYPES,
} from './helpers/phone/photos'
export {fetchPushToken, notifierRegistration} from './helpers/phone/pushToken'
export {randomIdentifier} from './helpers/phone/randomIdentifier'
export {getItemStorage, removeItemStorage, setItemStorage} from './helpers/phone/storage'
export {versionCompare} from './helpers/phone/versionCompare'
export {hasEmoji} from './helpers/text/emoji'
export {heightQuestion} from './helpers/text/heightQuestion'
export {hideEmail} from './helpers/text/hideEmail'
export {checkTypeXmppMessage} from './helpers/text/notificationText'
export {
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
} from './helpers/text/texts'
export {caculateAge, isBirthdayFormat, isBirthdayValid, notOlderEnough, tooOld} from './helpers/time/birthday'
export {clockTime, formatDate, formatDateLocale, formatTimeCall, fromNow, fromNowAtTime} from './helpers/time/dates'
export {delay} from './helpers/time/delay'
export {LIST_USER, type ListPosition, type ListUser, ListUserService} from './ListUserService'
export {ADJUST_EVENTS, LogService, onSendEventTrackingPaymentAmount} from './LogService'
export {needList} from './needList'
export * from './registrationSteps'
export * from './selectors'
