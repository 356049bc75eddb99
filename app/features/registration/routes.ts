/*
 * Maps the names of the sign-up's routes to their screens and assigns each to one of two stacks:
 * `AuthStack` for the account steps, `RegisterInfo` for the greetings, photos and questions that
 * follow. The `require` sits inside a function, so a screen's module is loaded when that function
 * is called and not together with this table. Since a plain `require` is untyped, the compiler
 * doesn't notice when a screen's export is renamed; the name here has to be changed by hand.
 */
import {route} from '#/app/navigation/routeTypes'
import type {PictureUploadFile} from '#/core/store/actions/myProfile'

/** A picked photo that is passed to the preview and then to the grid. */
interface PickedForGrid {
  data: PictureUploadFile
  /** The slot of the grid. By default that of the main photo. */
  slot?: number
  /** Shows the switch that blurs the photos in the grid from now on. */
  showBlur?: boolean
}

/**
 * The grid can be opened without params, so its screen has to cope with undefined. The preview
 * takes a `PickedForGrid` as its whole params, while the grid expects it nested in `fromAddPhoto`.
 */
type GridParams = {fromAddPhoto?: PickedForGrid; uploadPhotoHighOrder?: boolean} | undefined

/**
 * Turns off going back by swiping. It concerns the gesture alone: arrows in a header and the
 * hardware button are handled by the screens.
 */
const NO_SWIPE = {gestureEnabled: false}

/**
 * All routes made here share one component, which finds its content by the route's name. A route
 * without an entry of the same name in `QUESTIONS` would fail as soon as the screen reads the
 * question's field. `TallForm`, `ConvertReligionForm` and `Summary` have no such entry and are
 * therefore registered with components of their own.
 */
const question = (options?: typeof NO_SWIPE) =>
  route('RegisterInfo', () => require('./questionnaire/answerSteps').QuestionScreen, options)

/**
 * The keys are the names used for navigation, so renaming one affects every `navigate` call and,
 * for questions, the key in `QUESTIONS`. The order of the entries isn't what leads from one
 * question to the next; `getNextStep` does that.
 */
export const registrationRoutes = {
  EntityForm: route('AuthStack', () => require('./account/GenderForm').GenderForm),
  AddFirstnameSpecial: route('AuthStack', () => require('./account/UsernameForm').UsernameForm),
  BirthdayForm: route('AuthStack', () => require('./account/BirthdayForm').BirthdayForm),
  OriginForm: route('AuthStack', () => require('./account/OriginForm').OriginForm),
  FromForm: route('AuthStack', () => require('./account/LocationForm').LocationForm),
  CountryForm: route('AuthStack', () => require('./account/addressSteps').CountryForm),
  RegionForm: route('AuthStack', () => require('./account/addressSteps').RegionForm),
  ZipcodeForm: route('AuthStack', () => require('./account/addressSteps').ZipcodeForm),
  CityForm: route('AuthStack', () => require('./account/addressSteps').CityForm),
  GoogleApplePage: route('AuthStack', () => require('./account/SocialAuth').SocialAuth),

  Congratulation: route('RegisterInfo', () => require('./greetings/openingScreens').Congratulation, NO_SWIPE),
  AddPhoto: route('RegisterInfo', () => require('./photos/firstPhotoScreens').AddPhoto, NO_SWIPE),
  BlurPhotoDescription: route('RegisterInfo', () => require('./photos/firstPhotoScreens').BlurPhotoDescription),
  UploadPhotoRules: route('RegisterInfo', () => require('./photos/firstPhotoScreens').UploadPhotoRules),
  PreviewPhoto: route<PickedForGrid>('RegisterInfo', () => require('./photos/PreviewPhoto').PreviewPhoto),
  UploadPhotos: route<GridParams>('RegisterInfo', () => require('./photos/UploadPhotos').UploadPhotos, NO_SWIPE),
  WelcomeScreen: route('RegisterInfo', () => require('./greetings/openingScreens').WelcomeScreen, NO_SWIPE),

  Wedding: question(NO_SWIPE),
  MaritalForm: question(),
  EnfantsForm: question(),
  ChildrenAge: question(),
  FeelPartnerHasChildren: question(),
  HasChildWithPartner: question(),
  TallForm: route('RegisterInfo', () => require('./questionnaire/answerSteps').TallForm),
  DegreeForm: question(),
  ConvertReligionForm: route('RegisterInfo', () => require('./questionnaire/answerSteps').ConvertReligionForm),
  SectForm: question(),
  ReligiousCommitmentForm: question(),
  ReligiousPracticeForm: question(),
  PracticeSalatForm: question(),
  PartnerPracticeSalatForm: question(),
  PilgrimageForm: question(),
  FirstDateFantasyForm: question(),
  VeilForm: question(),
  FamilyNonMarriageForm: question(),
  WorkAfterMarriageForm: question(),
  FamilyEconomicForm: question(),
  WifeJobForm: question(),
  Summary: route('RegisterInfo', () => require('./questionnaire/SummaryScreen').SummaryScreen),
  SuccessSummary: route('RegisterInfo', () => require('./questionnaire/SuccessSummary').SuccessSummary, NO_SWIPE),

  FinishRegistration: route(
    'RegisterInfo',
    () => require('./greetings/FinishRegistration').FinishRegistration,
    NO_SWIPE,
  ),
  CongratulationPromo: route(
    'RegisterInfo',
    () => require('./greetings/CongratulationPromo').CongratulationPromo,
    NO_SWIPE,
  ),
}
