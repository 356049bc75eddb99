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
export {caculateAge, isBirthdayFormat, isBirthdayValid, notOlderEnough, tooOld} from './birthday'
export {checkCbNumber, checkCVVbNumber, GetCardType} from './cardFields'
export {getCardType} from './cardType'
export {checkHasFilter} from './checkHasFilter'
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
} from './codeRequests'
export {getOnlineStateStyle, hex2rgba, randomGadientColor, splitGradient} from './colours'
export {compareLastMessage, getMessageTimeMeta} from './conversation'
export {formatCountryData, getFlagEmoji} from './countries'
export {formatDate, formatDateLocale, formatTimeCall, fromNow, fromNowAtTime} from './dates'
export {delay} from './delay'
export {hasEmoji} from './emoji'
export {checkFieldInObjectConfig} from './environment'
export {getExperimentID} from './experiments'
export {checkDataStorageFreeInvitation} from './freeInvitation'
export {hideEmail} from './hideEmail'
export {KeyBoardDismiss} from './KeyBoardDismiss'
export {onSendEventTrackingPaymentAmount} from './LogService'
export {listenStatusNetwork, unMountListenStatusNetwork} from './networkStatus'
export {checkTypeXmppMessage} from './notificationText'
export {flagOrigin, formatLanguageData, formatOriginData} from './origins'
export {checkPass as validPasswd, checkPasword} from './passwordStrength'
export {myLocation, tryWithPermission} from './permissions'
export {countriesSupportFirstZero, formatDisplaySmsCode, formatInputPhone, formatPhoneNumber} from './phoneNumbers'
export {dataPhoto, showLibraryDevice} from './photos'
export {VALUE_KEEP_ON_MYSELF_ORIGIN, VALUE_NO_MATTER_ORIGIN} from './pickerRows'
export {
  extractMoney,
  getCurrencySymbol,
  getDailyPrice,
  getMonthlyPrice,
  getWeeklyPrice,
  getYearlyPrice,
} from './prices'
export {randomIdentifier} from './randomIdentifier'
export {calculateStepRegister} from './registrationSteps'
export {
  bottomBarSpace,
  heightPercentageToDP,
  isIos,
  isIphoneXOrUp,
  responsiveFontWidth,
  screenRatio,
  widthPercentageToDP,
} from './screenSize'
export {searchData} from './searchData'
export {getItemStorage, removeItemStorage, setItemStorage} from './storage'
export {
  capitalize,
  detectDelimiter,
  normalize,
  replaceSpace,
  splitCampaignName,
  splitStringWithLinks,
  splitTitleBold,
  truncate,
} from './texts'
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
} from './validation'
export {versionCompare} from './versionCompare'
