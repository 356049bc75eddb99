/*
 * Defines the icons that stand beside a profile's answers, along with hearts, smiles and the small
 * icons of older pages. Most answers go through `answer`, which wraps a library picture at 20 by
 * 20 and fixes its colour when `isIconEdit` is set. Icons with several looks give `drawing` a
 * function that tests the flags in order and returns the first match. The older icons spread the
 * shared `old` settings first, so anything written after the spread replaces them.
 */
import {Circle, Path, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {drawing, glyph, line, pictured, solid} from './drawing'
import {
  baby,
  blocks,
  bookOpen,
  bookOpenText,
  briefcase,
  briefcaseBusiness,
  buildingComplex,
  cake,
  calendarClock,
  calendarHeart,
  cigarette,
  contactRound,
  dumbbell,
  earth,
  flame,
  glassWater,
  graduationCap,
  heart,
  house,
  languages,
  mapPin,
  mapPinned,
  moon,
  moonStar,
  mosque,
  notebookPen,
  type Picture,
  ruler,
  scissors,
  scrollText,
  sprout,
  sunrise,
  usersRound,
  utensils,
  venusAndMars,
  wine,
} from './library'
import {rings} from './rings'

// The answers of a profile: icons at the left of a row.

/** In the rows that edit an answer, the icon keeps its colour. */
const answer = (picture: Picture) =>
  drawing(({isIconEdit}) =>
    pictured(picture, {width: 20, height: 20, fixedColor: isIconEdit ? STYLES.PASTEL_GREEN_2 : undefined}),
  )

/**
 * The icons made by `answer` differ only in their picture. Without `isIconEdit` their `fixedColor`
 * is undefined, so this code sets no colour.
 */
export const IconContactMyProfile = answer(contactRound)
export const IconOriginMyProfile = answer(earth)
export const IconDomicileMyProfile = answer(house)
export const IconLocationMyProfile = answer(mapPinned)
export const IconLocationProfile = answer(mapPin)
/**
 * Made without `answer`, so `isIconEdit` does not change it.
 */
export const IconHomeProfile = drawing(pictured(house, {width: 20, height: 20, color: STYLES.WHITE}))
export const IconSportyMyProfile = answer(dumbbell)
export const IconJobMyProfile = answer(briefcaseBusiness)
export const IconWorkAfterMarriage = answer(briefcase)
export const IconLanguageGlobal = answer(languages)
export const IconBookEditProfile = answer(bookOpen)
export const IconBioEditProfile = answer(notebookPen)
export const IconSmokeMyProfile = answer(cigarette)
export const IconAlcoholMyProfile = answer(wine)
export const IconAlcoholMyProfileCriterial = answer(glassWater)
export const IconEatHalalMyProfile = answer(utensils)
export const IconFamilyMyProfile = answer(usersRound)
export const IconTallMyProfile = answer(ruler)
/**
 * Shares its picture with the next name, as some pairs below do. Swapping the picture for one name
 * leaves the other as it is, while a change in the library shows in both.
 */
export const IconLevelStudy = answer(graduationCap)
export const IconLevelMyStudy = answer(graduationCap)
export const IconConvertMyProfile = answer(sunrise)
export const IconConvert1 = answer(sunrise)
export const IconConvert2 = answer(sprout)
export const IconSectEditProfile = answer(moonStar)
export const IconMoonEditProfile = answer(moon)
export const IconReligiousPractice = answer(bookOpenText)
export const IconPracticeSalat = answer(mosque)
export const IconPatiquantMyProfile = answer(mosque)
export const IconFirstDateFantasy = answer(calendarHeart)
export const IconReadyMariageMyProfile = answer(calendarClock)
export const IconThinkFamilyNonMarriage = answer(scrollText)
export const IconHairinessMyProfile = answer(scissors)
export const IconCakeMyProfile = answer(cake)
export const IconHasChildMyProfile = answer(baby)
export const IconShallChildMyProfile = answer(baby)

/**
 * `rings` is passed directly as `art`, without `pictured`, and serves both wedding icons.
 */
export const IconWeddingEditProfile = drawing({width: 20, height: 20, art: rings})
export const IconMariageMyProfile = drawing({width: 20, height: 20, art: rings})

/**
 * `fill` paints the face and `stroke` its features, while the outline keeps the current colour.
 * The two must differ or the features vanish: a full face takes white features, an empty one takes
 * the current colour.
 */
const child = (fill: string, stroke: string) => (
  <>
    <Circle cx={10} cy={10} r={8} fill={fill} stroke="currentColor" strokeWidth={1.75} />
    {line('M10 2c2.6 0 2.6 3.4.4 3.4M7.3 9v.2M12.7 9v.2M7.5 12.5c1.4 1.5 3.6 1.5 5 0', 1.75, stroke)}
  </>
)

/** Toy blocks for children that a member has, a child's face for those that they want. */
export const IconChildrenMyProfile = drawing(props => {
  // The face flags are tested before `isIconEdit`, and the full face first. With `isIconEdit` and
  // `isIconEditFullFace` both set, the result is the face and not the blocks.
  const size = {width: 20, height: 20}
  if (props.isIconEditFullFace)
    return {...size, fixedColor: STYLES.PASTEL_GREEN_2, art: child('currentColor', STYLES.WHITE)}
  if (props.isIconEditOutlineFace)
    return {...size, fixedColor: STYLES.PASTEL_GREEN_2, art: child('none', 'currentColor')}
  return pictured(blocks, {...size, fixedColor: props.isIconEdit ? STYLES.PASTEL_GREEN_2 : undefined})
})

/** A grown-up and a child, hand in hand. */
export const IconHasChildParent = drawing({
  width: 20,
  height: 20,
  art: (
    <>
      <Circle cx={6.5} cy={4} r={2.6} stroke="currentColor" strokeWidth={1.75} />
      <Circle cx={14.8} cy={9.4} r={2} stroke="currentColor" strokeWidth={1.75} />
      {line('M2.5 18.8v-5.3a4 4 0 0 1 7-2.6l2.7 3.3M6.5 18.8v-3M12.3 18.8v-1.6a2.6 2.6 0 0 1 5.2 0v1.6')}
    </>
  ),
})

/** A woman with a headscarf. */
export const IconVeilMyProfile = drawing({
  width: 20,
  height: 20,
  art: (
    <>
      <Path
        d="M10 5.2c1.9 0 3.1 1.4 3.1 3.3S11.9 12.3 10 12.3 6.9 10.4 6.9 8.5 8.1 5.2 10 5.2z"
        stroke="currentColor"
        strokeWidth={1.5}
      />
      {line(
        'M10 1.5c4 0 6.3 2.9 6.3 6.7 0 4 .6 5.6 2 7-1.3 2.1-4.4 3.4-8.3 3.4s-7-1.3-8.3-3.4c1.4-1.4 2-3 2-7 0-3.8 2.3-6.7 6.3-6.7zM6.5 14.6c2 1.5 5.6 1.4 7.8-.8',
      )}
    </>
  ),
})

/** With `iconYou` the Kaaba, otherwise a pilgrim. */
export const IconPilgrimageMyProfile = drawing(({iconYou}) => {
  // What both figures share. `as const` keeps the entries of `takes` as literal types, where a
  // plain array would widen to strings.
  const surface = {fixedColor: STYLES.PASTEL_GREEN_2, takes: ['width', 'height']} as const
  return iconYou
    ? {
        ...surface,
        width: 14,
        height: 16,
        art: solid('M7 0l7 3.3v9.4L7 16 0 12.7V3.3zM1.6 6.3v1.5L6.3 10V8.5zM12.4 6.3v1.5L7.7 10V8.5z'),
      }
    : {
        ...surface,
        width: 10,
        height: 14,
        art: solid('M5 0a3.3 3.3 0 1 0 0 6.6a3.3 3.3 0 1 0 0-6.6zM5 7.8c3 0 5 1.9 5 4.4V14H0v-1.8c0-2.5 2-4.4 5-4.4z'),
      }
})

/**
 * The full outline is drawn over the whole box, and the solid part stops at x = 10, the middle of
 * 20, so only the left half is filled. Resizing one without the other would pull them apart.
 */
export const IconHalfHeart = drawing({
  width: 20,
  height: 20,
  art: (
    <>
      {glyph(heart, [0, 0, 20, 20])}
      {solid('M10 4.3v13.8a2 2 0 0 1-1.3-.5L3.5 12.5C2.2 11.2 1 9.7 1 7.7c0-4.3 5.2-6.4 8.2-3.3.3.3.5.3.8-.1z')}
    </>
  ),
})

// Hearts and smiles.

const HEART_AND_SMILE = {width: 24, height: 24, fixedColor: STYLES.PASTEL_GREEN_3} as const

/**
 * The outline variant is 24 square with a fixed colour. The filled one is 20 square, sets no
 * colour here and fills the heart with the current one.
 */
export const IconHeart = drawing(({isOutline}) =>
  isOutline
    ? pictured(heart, {...HEART_AND_SMILE, pen: {weight: 2}})
    : pictured(heart, {width: 20, height: 20, pen: {fill: 'currentColor'}}),
)

/**
 * Three looks, tested in this order: the small filled face for editing, the outlined face, and a
 * face on a coloured box. `color` matters only for the box, as the other two have a fixed green.
 */
export const IconSmileBox = drawing(({isIconEdit, isOutline, color = STYLES.PINK, width = 18, height = 18}) => {
  if (isIconEdit) {
    // The size follows the props while `viewBox` stays 14 by 14, the units in which the path is
    // written, so the face scales with the size.
    return {
      width: width || 14,
      height: height || 14,
      viewBox: '0 0 14 14',
      fixedColor: STYLES.PASTEL_GREEN_2,
      takes: [],
      art: solid(
        'M7 0a7 7 0 1 0 0 14a7 7 0 1 0 0-14zM4.7 4.2a1 1 0 1 1 0 2a1 1 0 1 1 0-2zM9.3 4.2a1 1 0 1 1 0 2a1 1 0 1 1 0-2zM3.6 8.3h6.8a3.4 3.4 0 0 1-6.8 0z',
      ),
    }
  }
  if (isOutline) {
    return {
      ...HEART_AND_SMILE,
      takes: [],
      art: line('M12 2a10 10 0 1 0 0 20a10 10 0 1 0 0-20zM8.5 9.5v.1M15.5 9.5v.1M8 14c2.2 2.7 5.8 2.7 8 0', 2),
    }
  }
  // The box is painted first and the white face over it.
  return {
    width: 18,
    height: 18,
    unscaled: true,
    takes: ['width', 'height', 'accessibilityLabel'],
    art: (
      <>
        <Rect width={width} height={height} rx={3} fill={color} />
        <Circle cx={9.5} cy={9.5} r={4.5} stroke={STYLES.WHITE} />
        {line('M7.4 10.4c1.2 1.3 3 1.3 4.2 0', 1, STYLES.WHITE)}
      </>
    ),
  }
})

// Small icons of older pages.

const old = {unscaled: true, color: STYLES.PRIMARY_COLOR, takes: []} as const
/**
 * The pen for the first two pictures below. The hand-drawn icons state their own widths, in
 * proportion to their small boxes.
 */
const thin = {weight: 1.5}

export const IconAroundme = drawing(pictured(mapPinned, {...old, width: 17, height: 18, pen: thin}))
export const IconBurn = drawing(pictured(flame, {...old, width: 15, height: 18, pen: thin}))
/**
 * A globe on a stand: the disc is filled, and one line string holds the arc beside it, the stem
 * and the foot.
 */
export const IconCountry = drawing({
  ...old,
  width: 13,
  height: 15,
  art: (
    <>
      <Circle cx={6} cy={5.5} r={3.6} fill="currentColor" />
      {line('M9.7 1a6 6 0 0 1-7.6 9M6.5 11.4v2.8M3.5 14.2h6', 1.2)}
    </>
  ),
})
export const IconNickname = drawing({
  ...old,
  width: 10,
  height: 14,
  art: solid('M5 0a4 4 0 1 0 0 8a4 4 0 1 0 0-8zM1 11h8a1 1 0 0 1 0 2H1a1 1 0 0 1 0-2z'),
})
export const IconPerson = drawing({
  ...old,
  width: 14,
  height: 14,
  art: solid(
    'M7 0a3.2 3.2 0 1 0 0 6.4a3.2 3.2 0 1 0 0-6.4zM7 7.3c2.9 0 4.8 1.5 4.8 3.9H2.2c0-2.4 1.9-3.9 4.8-3.9zM1 12.2h12a.9.9 0 0 1 0 1.8H1a.9.9 0 0 1 0-1.8z',
  ),
})
/**
 * The frame fits its box exactly: 0.75 + 13.5 and half the stroke, 0.75, make 15.
 */
export const IconPhoto = drawing({
  ...old,
  width: 15,
  height: 15,
  art: (
    <>
      <Rect x={0.75} y={0.75} width={13.5} height={13.5} rx={4.25} stroke="currentColor" strokeWidth={1.5} />
      {solid(
        'M7.5 3.6a2.1 2.1 0 1 0 0 4.2a2.1 2.1 0 1 0 0-4.2zM7.5 8.6c2.2 0 3.6 1.2 3.6 2.9H3.9c0-1.7 1.4-2.9 3.6-2.9z',
      )}
    </>
  ),
})
/**
 * Three filled blocks make the cigarette, the last ending at 18.8, just inside the width. The
 * smoke is a thin open stroke above them.
 */
export const IconSmoking = drawing({
  ...old,
  width: 18.844,
  height: 22.037,
  art: (
    <>
      {solid('M1 17h12.5v4H1zM14.8 17h1.5v4h-1.5zM17.3 17h1.5v4h-1.5z')}
      <Path
        d="M15.6 14.5c.4-2.6-3.6-2.5-3.2-5.3.3-2.2 3.1-2 3-4.5"
        stroke="currentColor"
        strokeWidth={0.8}
        strokeLinecap="round"
      />
    </>
  ),
})
/**
 * The frame is left open at its lower right, from (12.3, 6.5) round to (6.5, 12.3), and the filled
 * dot sits in that opening.
 */
export const IconStatus = drawing({
  ...old,
  width: 14,
  height: 14,
  art: (
    <>
      {line('M12.3 6.5V4A3.2 3.2 0 0 0 9 .8H4A3.2 3.2 0 0 0 .8 4v5A3.2 3.2 0 0 0 4 12.3h2.5', 1.5)}
      <Circle cx={10.9} cy={10.9} r={2.7} fill="currentColor" />
    </>
  ),
})
/**
 * The picture is laid out in a square of 23 and then shown at 15 by 14. The three keys must follow
 * the spread, or the size from `pictured` would win, and `viewBox` has to match the 23 used there.
 * `unscaled: false` undoes the setting from `old`.
 */
export const IconPostCode = drawing({
  ...pictured(buildingComplex, {...old, width: 23, height: 23, unscaled: false}),
  width: 15,
  height: 14,
  viewBox: '0 0 23 23',
})
/**
 * `color` after the spread replaces the one from `old`.
 */
export const IconSex = drawing(
  pictured(venusAndMars, {...old, width: 28, height: 26, color: STYLES.WHITE, pen: {weight: 2}}),
)
/**
 * Replaces the empty `takes` of `old` with the width and the height. Both quotation marks are in
 * one path.
 */
export const IconQuote = drawing({
  ...old,
  width: 19.783,
  height: 12.801,
  takes: ['width', 'height'],
  art: solid(
    'M8.3 0v2.2C5.9 3 4.7 4.3 4.5 6h3.9v6.8H0V7.2C0 3.3 2.9.7 8.3 0zM19.7 0v2.2c-2.4.8-3.6 2.1-3.8 3.8h3.9v6.8h-8.4V7.2c0-3.9 2.9-6.5 8.3-7.2z',
  ),
})
export const NewIconBirthday = drawing(pictured(cake, {width: 25.706, height: 23, unscaled: true, color: STYLES.BLACK}))
export const IconHomeSmall = drawing(pictured(house, {width: 18, height: 17, unscaled: true, fixedColor: STYLES.WHITE}))
/**
 * A band at the top, a gap of 2, then the body of the card. The portrait and the three lines of
 * text run against the direction of the body and so stay holes, showing the background.
 */
export const IconCard = drawing({
  width: 27,
  height: 22,
  unscaled: true,
  fixedColor: STYLES.ORANGE_COLOR_4,
  art: solid(
    'M3.5 0h20A3.5 3.5 0 0 1 27 3.5V4H0v-.5A3.5 3.5 0 0 1 3.5 0zM0 6h27v12.5a3.5 3.5 0 0 1-3.5 3.5h-20A3.5 3.5 0 0 1 0 18.5zM7.5 8.5a2.4 2.4 0 1 0 0 4.8a2.4 2.4 0 1 0 0-4.8zM3 18.5h9c0-2.6-1.8-4.2-4.5-4.2S3 15.9 3 18.5zM15.5 9.5V11h8V9.5zM15.5 13v1.5h8V13zM15.5 16.5V18H21v-1.5z',
  ),
})
