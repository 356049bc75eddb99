/** Every helper under one roof, for the screens. Inside this folder, import the file that has the thing. */
export {checkAppQuorisant, getAppname} from '#/app/i18n/brand'
export {
  br2nl,
  getDayOfWeek,
  getDicoByEntity,
  getDicoByVariables,
  getStringVariables,
} from '#/app/i18n/dictionaryHelpers'
export {displayXmppMessage} from '#/app/i18n/getDico'
export {checkLocale, setLanguage, valueLocal} from '#/app/i18n/language'
export {isNumeric} from '#/core/config/validators'
export {checkFieldInObjectConfig} from './environment'
export {caculateAge, isBirthdayFormat, isBirthdayValid, notOlderEnough, tooOld} from './helpers/birthday'
export {checkCbNumber, checkCVVbNumber, GetCardType} from './helpers/cardFields'
export {getCardType} from './helpers/cardType'
export {checkHasFilter} from './helpers/checkHasFilter'
export {
  dataStorageCheckEditPhone,
  dataStorageCheckForgotPassword,
  dataStorageCheckPhoneSmsSignUp,
  onCheckTimeSendCode,
  onCheckTimeSendPhone,
  removeCheckEditPhoneSmsStorage,
  removeCheckPhoneSmsForgotPasswordStorage,
  removeCheckPhoneSmsStorage,
  saveDateAndIdRequest,
  saveTimeRequestCode,
} from './helpers/codeRequests'
export {getOnlineStateStyle, hex2rgba, randomGadientColor, splitGradient} from './helpers/colours'
export {compareLastMessage, getMessageTimeMeta} from './helpers/conversation'
export {formatCountryData, getFlagEmoji} from './helpers/countries'
export {formatDate, formatDateLocale, formatTimeCall, fromNow, fromNowAtTime} from './helpers/dates'
export {delay} from './helpers/delay'
export {hasEmoji} from './helpers/emoji'
export {getExperimentID} from './helpers/experiments'
export {checkDataStorageFreeInvitation} from './helpers/freeInvitation'
export {hideEmail} from './helpers/hideEmail'
export {KeyBoardDismiss} from './helpers/KeyBoardDismiss'
export {listenStatusNetwork, unMountListenStatusNetwork} from './helpers/networkStatus'
export {checkTypeXmppMessage} from './helpers/notificationText'
export {flagOrigin, formatLanguageData, formatOriginData} from './helpers/origins'
export {checkPass as validPasswd, checkPasword} from './helpers/passwordStrength'
export {myLocation, tryWithPermission} from './helpers/permissions'
export {
  countriesSupportFirstZero,
  formatDisplaySmsCode,
  formatInputPhone,
  formatPhoneNumber,
} from './helpers/phoneNumbers'
export {dataPhoto, showLibraryDevice} from './helpers/photos'
export {VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from './helpers/pickerRows'
export {
  extractMoney,
  getCurrencySymbol,
  getDailyPrice,
  getMonthlyPrice,
  getWeeklyPrice,
  getYearlyPrice,
} from './helpers/prices'
export {randomIdentifier} from './helpers/randomIdentifier'
export {
  bottomBarSpace,
  heightPercentageToDP,
  isIos,
  isIphoneXOrUp,
  responsiveFontWidth,
  screenRatio,
  widthPercentageToDP,
} from './helpers/screenSize'
export {searchData} from './helpers/searchData'
export {getItemStorage, removeItemStorage, setItemStorage} from './helpers/storage'
export {
  capitalize,
  detectDelimiter,
  normalize,
  replaceSpace,
  splitCampaignName,
  splitStringWithLinks,
  splitTitleBold,
  truncate,
} from './helpers/texts'
export {
  checkPhraseInText,
  checkWordInObject,
  frRegex,
  hasSpecialChars,
  hasVietnameseAccent,
  hasWhiteSpace,
  isEmail,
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
} from './helpers/validation'
export {versionCompare} from './helpers/versionCompare'
export {onSendEventTrackingPaymentAmount} from './LogService'
export {calculateStepRegister} from './registrationSteps'
