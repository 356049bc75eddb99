/*
 * Holds the look that screens share: fonts, colours, spacings and the reactions to a message, with
 * two functions that work out a shadow and the space at the top of a screen. Fonts and colours are
 * written in separate tables and merged into `STYLES`, through which other code reaches them. The
 * platform comes in at two moments: `FONT_AVENIR` is picked once, when the module loads, whereas
 * `getTopSpacing` asks for the device and the window at each call. The tables are constant types,
 * so a misspelt name is caught by the type check.
 */
import {device} from '#/platform/device'
import {display} from '#/platform/display'
import {isNotchedSize} from '../helpers/look/screenSize'

/** Names of fonts. `fontFaces.ts` says which free font replaces each. */
const faces = {
  FONT_AVERTA: 'Averta-Bold',
  FONT_AVERTA_DEMO: 'AvertaDemo-Regular',
  FONT_AVENIR: device.os === 'ios' ? 'AvenirNextCondensed-Regular' : 'AvenirNextCondensed-DemiBold',
  FONT_AVENIR_R: 'AvenirNextCondensed-Regular',
  FONT_AVENIR_UL: 'AvenirNextCondensed-UltraLight',
  FONT_AVENIR_M: 'AvenirNextCondensed-Medium',
  FONT_AVENIR_B: 'AvenirNextCondensed-Bold',
  FONT_AVENIR_DB: 'AvenirNextCondensed-DemiBold',
  FONT_SFPRO: 'SFProText-Regular',
  FONT_NATIONAL: 'National-Regular',
  FONT_RECIFEDISPLAY_R: 'RecifeDisplay-Regular',
  FONT_RECIFEDISPLAY_B: 'RecifeDisplay-Bold',
  FONT_RECIFEDISPLAY_L: 'RecifeDisplay-Light',
  FONT_RECIFEDISPLAY_SB: 'RecifeDisplay-SemiBold',
  FONT_ROBOTO_REGULAR: 'Roboto-Regular',
  FONT_WORKSANS_M: 'WorkSans-Medium',
  FONT_WORKSANS_R: 'WorkSans-Regular',
  FONT_WORKSANS_SB: 'WorkSans-SemiBold',
  FONT_WORKSANS_B: 'WorkSans-Bold',
  FONT_WORKSANS_L: 'WorkSans-Light',
  FONT_WORKSANS_I: 'WorkSans-Italic',
  FONT_WORKSANS_LI: 'WorkSans-LightItalic',
  WorkSans_ExtraLightItalic: 'WorkSans-ExtraLightItalic',
  WorkSans_MediumItalic: 'WorkSans-MediumItalic',
  FONT_MONTSERRAT_M: 'Montserrat-Medium',
  FONT_MONTSERRAT_R: 'Montserrat-Regular',
  FONT_MONTSERRAT_SB: 'Montserrat-SemiBold',
  FONT_MONTSERRAT_B: 'Montserrat-Bold',
  FONT_MONTSERRAT_L: 'Montserrat-Light',
} as const

/**
 * The union of the font names themselves, such as 'Averta-Bold', and not of keys such as
 * `FONT_AVERTA`. It grows with the table above, and it depends on the `as const` there: without it
 * the type would be a plain string and accept any name.
 */
export type FontFace = (typeof faces)[keyof typeof faces]

/**
 * Several names share a value without being linked: `PRIMARY_COLOR` and `DARK_GRAY` are both
 * #313840, and a change to one leaves the other as it is. The notations are mixed too.
 * `BG_SELECTED_DROP_ITEM` is `BORDER_BODY_CONTACT_SERVICE` at a tenth of its opacity, since 36,
 * 207 and 94 are 24, CF and 5E in hex. Code that takes hex digits apart can't read such an entry.
 */
const named = {
  WHITE: '#FFFFFF',
  BLACK: '#000000',
  PRIMARY_COLOR: '#313840',
  DARK_GRAY: '#313840',
  LIGHT_GRAY: '#939eaa',
  GREEN: '#24cf5f',
  BLUE: '#4baff0',
  RED: '#ff2c2c',
  PINK: '#ff5978',
  YELLOW: '#FFC620',
  BORDER_GRAY: '#e0e0e0',
  GRAY_TEXT: '#7f7f7f',
  MENU_BORDER: '#eaeaeb',
  GUEST_MSBG: '#eaedf3',
  NEW_BORDER: '#eaedf3',
  ME_MSBG: 'hsla(0,0%,100%,.5)',
  LIGHT_GREEN: '#E3F8EA',
  MIC_BG: '#bdf0cf',
  DISCOVERY_BG: '#FCFCFC',
  BG_CANCEL_DELETE_MY_ACCOUNT: '#F6F6F6',
  BORDER_TOP_CONTACT_SERVICE: 'rgba(0,0,0,0.05)',
  BG_MENU_DROP_DOWN: '#989CA0',
  BORDER_BODY_CONTACT_SERVICE: '#24CF5E',
  BG_SELECTED_DROP_ITEM: 'rgba(36,207,94,0.1)',
  BORDER_HEADER_MAINTENANCE: '#F3F3F3',
  TRANSPARENT: 'transparent',
  BG_SEARCH_COUNTRY: '#F7F7F7',
  BG_CURRENT_LOCATION_VERIFY: '#E6F8EC',
  BG_CANCEL_CONFIRM_BIRTHDAY: '#F6F6F6',
  TITLE_CANCEL_CONFIRM_BIRTHDAY: '#7F7F7F',
  BG_ITEM_FIRST_INVITE: '#F3FCF6',
  COLOR_HUMAN_INVITE_ICON: '#ea6a6a',
  BG_WRAP_HAS_INVITE: '#E5FBED',
  BG_WRAP_NO_INVITE: '#FDF1F1',
  COLOR_TEXT_PROMO: '#FCBC04',
  COLOR_LABEL_SELECTED_COUNTRY: '#3e3e3e',
  IMAGE_DEFAULT_BG: '#dedede',
  BOOST_BG: '#E9FAEE',
} as const

/**
 * Sage green and deep teal on warm white, gold for special offers, rose for feelings. A text needs a contrast of 4.5 to
 * 1 with its background. The notes name the colours that were chosen for each other.
 */
const shades = {
  PASTEL_GREEN_1: '#7CB884',
  PASTEL_GREEN_2: '#2A4B55', // Texts.
  PASTEL_GREEN_3: '#79BEA7',
  PASTEL_GREEN_4: '#BFE0D5',
  PASTEL_GREEN_5: '#E0F0EB',
  PASTEL_GREEN_6: '#F8FCFA',
  PASTEL_GREEN_7: '#DEEDE0',
  PASTEL_GREEN_8: '#F0F8F5',
  PASTEL_GREEN_9: '#192D33',
  PASTEL_GREEN_10: '#C3DEC7',
  PASTEL_GREEN_11: '#EFF6F0',
  PASTEL_GREEN_12: '#F1F8F2',
  PASTEL_GREEN_13: '#E4F2E6',
  PASTEL_GREEN_14: '#88B6C4',
  PASTEL_GREEN_15: '#A3CFAA',
  PASTEL_GREEN_16: '#B4D8BA',
  PASTEL_GREEN_17: '#D3E8E1',
  PASTEL_GREEN_18: '#5E8F86',
  PASTEL_GREEN_19: '#3F6B66',
  PASTEL_GREEN_20: '#5AA564',
  PASTEL_GREEN_21: '#CDE6D1',
  PASTEL_GREEN_22: '#57AD91',
  PASTEL_GREEN_23: '#3A7A46', // Green texts on white.
  PASTEL_GREEN_24: '#00A251',
  PASTEL_GREEN_25: '#2F6E4B',
  PASTEL_GREEN_26: '#D6EBDA',
  PASTEL_GREEN_27: '#ECF6EE',
  PASTEL_GREEN_28: '#9CCFBD',
  PASTEL_GREEN_29: '#6FA79A',
  PASTEL_GREEN_30: '#4C7A84',
  PASTEL_GREEN_31: '#E6F3E8',
  PASTEL_GREEN_32: '#F5FAF6',
  PASTEL_GREEN_33: '#234036',

  GRAY_COLOR_1: '#F5F5F5',
  GRAY_COLOR_2: '#757575', // Lesser texts, on white and the two pages.
  GRAY_COLOR_3: '#C2C2C2',
  GRAY_COLOR_4: '#E6E6E3',
  GRAY_COLOR_5: '#FDFDFB', // Page.
  GRAY_COLOR_6: '#8F8F8F',
  GRAY_COLOR_7: '#FFFDF9', // Page, warmer.
  GRAY_COLOR_8: '#D6D6D2',
  GRAY_COLOR_9: '#A3A39F',
  GRAY_COLOR_10: '#6B6B67',
  GRAY_COLOR_11: '#5A5F5C',
  GRAY_COLOR_12: '#373F31',
  GRAY_COLOR_13: '#F0F1EE',
  GRAY_COLOR_14: '#4B504C',
  GRAY_COLOR_15: '#F2F3F0',
  GRAY_COLOR_16: '#424242',
  GRAY_COLOR_17: '#172019', // Texts on PASTEL_GREEN_20.

  ORANGE_COLOR_1: '#BF5426', // Holds white texts.
  ORANGE_COLOR_2: '#E9A15B',
  ORANGE_COLOR_3: '#FBF2DF',
  ORANGE_COLOR_4: '#CFAC60',
  ORANGE_COLOR_5: '#F6D9A8',
  ORANGE_COLOR_6: '#E8B768',
  ORANGE_COLOR_7: '#D98E3C',
  ORANGE_COLOR_8: '#FDEBCF', // To ORANGE_COLOR_9; holds dark texts.
  ORANGE_COLOR_9: '#F6BE7E',
  ORANGE_COLOR_10: '#FFF4E3',
  ORANGE_COLOR_11: '#C98F35',
  ORANGE_COLOR_12: '#A2561C',
  ORANGE_COLOR_13: '#F9E3C2',
  ORANGE_COLOR_14: '#FFF8EB',
  ORANGE_COLOR_15: '#BF4A12', // Large numbers on light backgrounds.
  ORANGE_COLOR_16: '#FFE9D1',
  ORANGE_COLOR_17: '#F60',

  PINK_COLOR_1: '#E796B5',
  PINK_COLOR_2: '#5B2440', // Holds texts in PINK_COLOR_1.
  PINK_COLOR_3: '#F1C1D3',
  PINK_COLOR_4: '#FECACA',
  PINK_COLOR_5: '#FBE6EE',
  PINK_COLOR_6: '#FEF2F2',
  PINK_COLOR_7: '#C23D74',
  PINK_COLOR_8: '#D13B68', // Holds white texts.
  PINK_COLOR_9: '#C93A56', // Holds white texts.

  YELLOW_1: '#A0650F', // Holds white texts.
  YELLOW_2: '#FFF8E8',
  YELLOW_3: '#EAC57B',
  YELLOW_4: '#8F5F14', // Titles on YELLOW_2.
  YELLOW_5: '#F0D49B', // To YELLOW_7: gold.
  YELLOW_6: '#FFF9EC',
  YELLOW_7: '#C9963C',
  YELLOW_8: '#F7E3B8',
  YELLOW_9: '#D9AE5C',
  YELLOW_10: '#FFF3D6',

  RED_COLOR_1: '#B91C1C',
  RED_COLOR_2: '#F87171',
  RED_COLOR_3: '#FDECEC',
  RED_COLOR_4: '#FCA5A5',
  RED_COLOR_5: '#FEE2E2',
  RED_COLOR_6: '#AC234C',
  RED_COLOR_7: '#DC2626',

  BLUE_COLOR_1: '#E3F1F9',
  BLUE_COLOR_2: '#A9D5EA',
  BLUE_COLOR_3: '#BCDDED',
  BLUE_COLOR_4: '#2A7DA8',
  BLUE_COLOR_5: '#C3E1F0',
  BLUE_COLOR_6: '#1877F2',

  BLACK_COLOR_1: '#202124',
  BLACK_COLOR_2: '#2B2D2F',
  BLACK_COLOR_3: '#16191B',
  BLACK_COLOR_4: '#3C4043',
  BLACK_COLOR_5: '#0B0D0E',

  GREEN_COLOR_1: '#01875F',
  GREEN_COLOR_2: '#A9D811',
  GREEN_COLOR_3: '#E2F6EC',

  BORDER_COLOR_1: '#EBEBE8',
  BORDER_COLOR_2: '#DBDBDB',
  BORDER_COLOR_3: '#CBD5D1',

  ERROR_COLOR_1: '#EF4444',
  ERROR_COLOR_BORDER: '#FCA5A5',
  CLOSE_BT_COLOR_1: '#A8A8A8',
  SHADOW_COLOR_1: '#3B6977',
} as const

/**
 * A later spread replaces an earlier entry of the same name without a warning, so a new name must
 * be unique across all three tables. The private tables stay apart because `FontFace` is derived
 * from the fonts alone.
 */
export const STYLES = {...faces, BASE_FONTSIZE: 20, BASE_LINEHEIGHT: 1.25, ...named, ...shades} as const

/** In layout points. */
export const SPACING = {
  SPACE_4: 4,
  SPACE_8: 8,
  SPACE_12: 12,
  SPACE_16: 16,
  SPACE_18: 18,
  SPACE_24: 24,
  SPACE_32: 32,
  SPACE_48: 48,
  SPACE_64: 64,
  SPACE_96: 96,
} as const

/**
 * The font differs by platform, since `FONT_AVENIR` is the regular face on iOS and the demi-bold
 * one elsewhere. `as const` keeps the weight as the literal '600'; as a plain string it would not
 * fit the type of a React Native text style.
 */
export const BEHAVIOR_TEXT = {
  fontFamily: STYLES.FONT_AVENIR,
  fontSize: STYLES.BASE_FONTSIZE,
  fontWeight: '600',
} as const

/** The padding below the status bar. `IOS_IPX` is for iPhones with a notch. */
export const PADDING_TOP = {ANDROID: 5, IOS: 15, IOS_IPX: 34} as const

export const MODAL_MAX_HEIGHT = 640

/** The reactions to a message. The name is sent, the emoji is shown. */
export const FeelingIcons = [
  {name: 'heart_eyes', emoji: '\u{1F60D}'},
  {name: 'joy', emoji: '\u{1F602}'},
  {name: 'wink', emoji: '\u{1F609}'},
  {name: 'disappointed_relieved', emoji: '\u{1F61E}'},
  {name: 'angry', emoji: '\u{1F620}'},
  {name: 'thumbsup', emoji: '\u{1F44D}'},
  {name: 'thumbsdown', emoji: '\u{1F44E}'},
] as const

/**
 * One number drives the whole shadow. The default of 4 gives an opacity of 0.4, a downward offset
 * of 4 and a radius of 4; 0 gives no shadow, and 10 already reaches full opacity. Android draws
 * from `elevation`, iOS from the opacity, offset and radius, so both sets are returned. `width`
 * only moves the shadow sideways and has no effect on the Android elevation.
 */
export const getBoxShadow = (shadowColor: string = STYLES.LIGHT_GRAY, width = 0, elevation = 4) => ({
  elevation,
  shadowOpacity: elevation / 10,
  shadowOffset: {width, height: elevation},
  shadowRadius: elevation,
  shadowColor,
})

/** The space above a screen's first line. */
export function getTopSpacing(base = 0) {
  // Outside iOS nothing is added, and `PADDING_TOP.ANDROID` plays no part here.
  if (device.os !== 'ios') return base
  // Either sign of a notch is enough. The window is measured at each call, so the answer can
  // change with its size, and the device is asked only if the size doesn't settle it.
  const hasNotch = isNotchedSize(display.window()) || device.hasNotch()
  // With a base of 10 this gives 44 on an iPhone with a notch and 25 on one without.
  return base + (hasNotch ? PADDING_TOP.IOS_IPX : PADDING_TOP.IOS)
}
