/*
 * Defines the icons of the settings, the own profile, signing in and account verification as
 * components made by `drawing`. Most hand it a library picture through `pictured` with a size, a
 * colour and a pen, and some lay several shapes over each other as `art`. Three local helpers
 * cover the families: `row` chooses among up to three drawings by the props, `onDisc` puts a white
 * mark on a coloured disc, and `face` adds features to a common outline. In layered art the order
 * matters, since later shapes are painted over earlier ones.
 */
import {Circle, Path} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {type Drawing, drawing, glyph, type IconProps, pictured, solid} from './drawing'
import {
  badge,
  badgeCheck,
  check,
  earth,
  eye,
  headset,
  heartHandshake,
  keyRound,
  languages,
  lock,
  logOut,
  mail,
  mapPin,
  type Picture,
  pencil,
  scale,
  scrollText,
  settings,
  shield,
  shieldCheck,
  smartphone,
  thumbsUp,
  trash,
  userRound,
  userRoundX,
  x,
} from './library'

// The rows of the settings. Each has a small icon for the menu. Some also have one for the question before signing out.

interface Row {
  /**
   * Also the fallback when a flag is set but its own drawing is missing.
   */
  plain: Drawing
  /**
   * Used with `isSettingPage`.
   */
  menu?: Drawing
  /**
   * Used with `isLogout`, unless `isSettingPage` has already picked `menu`.
   */
  logout?: Drawing
}

/**
 * Returns a component that chooses its drawing from the props at render. The settings page is
 * tested first, so with both flags set and both drawings present, `menu` wins.
 */
const row = ({plain, menu, logout}: Row) =>
  drawing(({isSettingPage, isLogout}: IconProps) => {
    // `fixedColor` comes after the spread and so replaces one in the drawing. In the plain case
    // below, `color` comes before the spread and is only a default that `plain` may replace.
    if (isSettingPage && menu) return {...menu, fixedColor: STYLES.PASTEL_GREEN_2}
    return isLogout && logout ? {...logout, fixedColor: STYLES.BLACK} : {color: STYLES.BORDER_COLOR_2, ...plain}
  })

/**
 * The lighter pen for the small sizes, shared so that the rows keep one line width.
 */
const thin = {weight: 1.5}

export const IconEmailMyAccount = row({
  plain: pictured(mail, {width: 16, height: 12}),
  menu: pictured(mail, {width: 14, height: 10, pen: {weight: 1.25}}),
  logout: pictured(mail, {width: 25, height: 24}),
})

/**
 * Without a `menu` drawing, `isSettingPage` alone still gives the plain phone of 12 by 16.
 */
export const IconPhoneMyAccount = row({
  plain: pictured(smartphone, {width: 12, height: 16, pen: thin}),
  logout: pictured(smartphone, {width: 25, height: 24}),
})

export const IconLockMyProfile = row({
  plain: pictured(lock, {width: 14, height: 16, pen: thin}),
  menu: pictured(lock, {width: 12, height: 14, pen: thin}),
})

export const IconLanguageMyProfile = row({
  plain: pictured(languages, {width: 24, height: 24}),
  menu: pictured(languages, {width: 12, height: 12, pen: {weight: 1.25}}),
})

export const IconDistanceMyProfile = row({
  plain: pictured(mapPin, {width: 16, height: 20, fixedColor: STYLES.BORDER_COLOR_2}),
  menu: pictured(mapPin, {width: 12, height: 14, pen: thin}),
})

export const IconBlackListMyProfile = row({
  plain: pictured(userRoundX, {width: 16, height: 16, pen: thin}),
  menu: pictured(userRoundX, {width: 14, height: 14, pen: thin}),
})

export const IconServiceClientMyProfile = row({
  plain: pictured(headset, {width: 16, height: 16, pen: thin}),
  menu: pictured(headset, {width: 14, height: 14, pen: thin}),
})

export const IconAccountMyProfile = row({
  plain: pictured(userRound, {width: 14, height: 16, fixedColor: STYLES.BORDER_COLOR_2, pen: thin}),
  menu: pictured(userRound, {width: 12, height: 16, pen: thin}),
})

/**
 * The menu drawing is three lines of text made by hand. They run from x = 1 to 15, and a stroke of
 * 1.5 with round ends adds 0.75 on each side, so they stay inside the box of 16 by 10.
 */
export const IconCguMyProfile = row({
  plain: pictured(scrollText, {width: 16, height: 16, fixedColor: STYLES.BORDER_COLOR_2, pen: thin}),
  menu: {
    width: 16,
    height: 10,
    art: <Path d="M1 1h14M1 5h14M1 9h8" stroke="currentColor" strokeWidth={1.5} strokeLinecap="round" />,
  },
})

export const IconPrivateMyProfile = row({
  plain: pictured(shieldCheck, {width: 18, height: 17, fixedColor: STYLES.BORDER_COLOR_2, pen: thin}),
  menu: pictured(shieldCheck, {width: 14, height: 14, pen: thin}),
})

export const IconLegalNoticeMyProfile = row({
  plain: pictured(scale, {width: 21, height: 16, fixedColor: STYLES.BORDER_COLOR_2, pen: thin}),
  menu: pictured(scale, {width: 14, height: 12, pen: {weight: 1.25}}),
})

/**
 * Not made by `row`, so the flags for the settings page and signing out choose nothing here.
 */
export const IconLogoutMyProfile = drawing(pictured(logOut, {width: 16, height: 16, pen: thin}))

// The own profile's buttons and the pages behind them.

export const IconSettingProfile = drawing(pictured(settings, {width: 20, height: 20}))

export const IconPencilProfile = drawing(pictured(pencil, {width: 20, height: 20}))

export const IconEditProfile = drawing(pictured(heartHandshake, {width: 20, height: 20}))

export const IconLogoEditProfile = drawing(
  pictured(heartHandshake, {width: 32, height: 30, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconCountryFilterMyAccount = drawing(
  pictured(earth, {width: 32, height: 32, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

/**
 * The radius of 11.25 plus half the stroke, 0.75, gives 12, so the ring just touches the edge of
 * the box. The pencil is centred: 6 + 12 + 6 = 24.
 */
export const IconCircleEditMyNameProfile = drawing({
  width: 24,
  height: 24,
  art: (
    <>
      <Circle cx={12} cy={12} r={11.25} stroke="currentColor" strokeWidth={1.5} />
      {glyph(pencil, [6, 6, 12, 12], thin)}
    </>
  ),
})

export const IconEyeMyProfile = drawing(pictured(eye, {width: 20, height: 16}))

// Signing in, passwords, addresses.

export const IconEmail = drawing(pictured(mail, {width: 20, height: 16}))

export const IconLock = drawing(pictured(lock, {width: 18, height: 20}))

export const IconChangeEmail = drawing(pictured(mail, {width: 20, height: 16, color: STYLES.PASTEL_GREEN_3}))

export const IconLockSubscription = drawing(pictured(lock, {width: 16, height: 20, color: STYLES.PASTEL_GREEN_3}))

/**
 * Takes a function because the lock's colour comes from the `fillColor` prop, with white when
 * there is none.
 */
export const IconBlockWhite = drawing(({fillColor}) =>
  pictured(lock, {width: 16, height: 20, unscaled: true, fixedColor: fillColor || STYLES.WHITE}),
)

// The reasons to verify an account: three marks of one family.

const REASON = {width: 24, height: 25, unscaled: true} as const
/**
 * The pen for marks on a filled shape. Its stroke is given outright because `currentColor` already
 * paints the shape below, and a mark in that colour would not show.
 */
const white = {stroke: STYLES.WHITE, weight: 2}

/**
 * The shield has to come before the check, or it would cover it.
 */
export const IconSecurity = drawing({
  ...REASON,
  fixedColor: STYLES.PASTEL_GREEN_1,
  art: (
    <>
      {glyph(shield, [1, 0, 22, 24.5], {fill: 'currentColor'})}
      {glyph(check, [6.5, 6, 11, 11], white)}
    </>
  ),
})

export const IconAuthencity = drawing({
  ...REASON,
  fixedColor: STYLES.PASTEL_GREEN_1,
  art: (
    <>
      {glyph(badge, [0, 0.2, 24, 24], {fill: 'currentColor'})}
      {glyph(check, [6.5, 7, 11, 11], white)}
    </>
  ),
})

/**
 * Unlike its two neighbours, this one takes its colours from the props: `bgcolor` paints the disc
 * and `color` the key. The disc reaches from 0.16 to 24.16, within the height of 25.
 */
export const IconKeyHole = drawing(({bgcolor, color}) => ({
  ...REASON,
  art: (
    <>
      <Circle cx={12} cy={12.1649} r={12} fill={bgcolor || STYLES.PASTEL_GREEN_1} />
      {glyph(keyRound, [5, 5.2, 14, 14], {stroke: color || STYLES.WHITE})}
    </>
  ),
}))

// Icons on a round or square background.

export const IconPhone = drawing(({color = STYLES.ORANGE_COLOR_4, bgcolor = STYLES.ORANGE_COLOR_3}) => ({
  width: 64,
  height: 64,
  fixedColor: color,
  art: (
    <>
      <Circle cx={32} cy={32} r={32} fill={bgcolor} />
      {glyph(smartphone, [18, 17, 28, 30], {weight: 2.25})}
    </>
  ),
}))

/**
 * A white disc of radius 24 under a coloured one of 21 leaves a white rim 3 wide. The picture is
 * centred: 14 + 20 + 14 = 48.
 */
const onDisc = (ground: string, picture: Picture) =>
  drawing({
    width: 48,
    height: 48,
    art: (
      <>
        <Circle cx={24} cy={24} r={24} fill={STYLES.WHITE} />
        <Circle cx={24} cy={24} r={21} fill={ground} />
        {glyph(picture, [14, 14, 20, 20], {stroke: STYLES.WHITE, weight: 3.5})}
      </>
    ),
  })

export const IconVerification = onDisc(STYLES.PASTEL_GREEN_20, check)
export const IconUnverification = onDisc(STYLES.ERROR_COLOR_1, x)

export const IconSubscription = drawing(
  pictured(badgeCheck, {width: 32, height: 32, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconDeleteAccount = drawing(
  pictured(trash, {width: 21, height: 24, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconBlacklistSetting = drawing(
  pictured(userRoundX, {width: 30, height: 24, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconLikeSuspend = drawing(
  pictured(thumbsUp, {width: 37, height: 37, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2.25}}),
)

export const IconServiceClient = drawing(
  pictured(headset, {width: 32, height: 32, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconSupportMyProfile = drawing(pictured(headset, {width: 20, height: 20}))

export const IconUserMyProfile = drawing(pictured(userRound, {width: 20, height: 20}))

// Faces.

const FACE = 'M16 1a15 15 0 1 0 0 30a15 15 0 1 0 0-30z'
/**
 * The features are appended to the outline and drawn as one path with one stroke. They must begin
 * with an absolute `M`, since a relative move would start from the top of the circle, where `z`
 * ends. A tear is a separate filled shape, painted last.
 */
const face = (features: string, tear?: string) =>
  drawing({
    width: 32,
    height: 32,
    color: STYLES.ORANGE_COLOR_4,
    art: (
      <>
        <Path d={FACE + features} stroke="currentColor" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
        {tear && solid(tear, STYLES.BLUE_COLOR_2)}
      </>
    ),
  })

/**
 * The y axis points down, so positive control points make the mouth sag into a smile. The negative
 * ones in the next face bend it into a frown.
 */
export const IconWell = face('M11 12v1M21 12v1M10 19c3 4.6 9 4.6 12 0')
export const IconBad = face('M11 12v1M21 12v1M10.5 22c3-3.6 8-3.6 11 0')
export const IconCry = face(
  'M11 12v1M21 12v1M11.5 23c2.6-2.6 6.4-2.6 9 0',
  'M22 15.5c1.6 2.2 2.4 3.4 2.4 4.6a2.4 2.4 0 0 1-4.8 0c0-1.2.8-2.4 2.4-4.6z',
)
/**
 * Both tears are in one string, the second starting at its own `M`. The eyes are short curves in
 * place of the dots of the other faces.
 */
export const IconCry2 = face(
  'M8.8 12.6c1.2 1.2 3 1.2 4.2 0M19 12.6c1.2 1.2 3 1.2 4.2 0M12 23c2.4-2.6 5.6-2.6 8 0',
  'M10.6 15.6c1.3 1.8 2 2.9 2 3.9a2 2 0 0 1-4 0c0-1 .7-2.1 2-3.9zM21.4 15.6c1.3 1.8 2 2.9 2 3.9a2 2 0 0 1-4 0c0-1 .7-2.1 2-3.9z',
)
