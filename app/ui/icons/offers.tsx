/*
 * Draws the stars, sparkles, rockets, badges and benefit pictures that go with paid features.
 * Small builders hold what a family has in common: `fullStar` paints a star, `product` sets a
 * picture on a green disc, `sparkles` joins a pair of sparkles, and `benefit` adds two hearts.
 * `product` returns only a description, so it can be one branch of an icon that chooses by props,
 * whereas `sparkles` and `benefit` call `drawing` themselves and return finished icons. Within a
 * picture later elements cover earlier ones, so their order matters.
 */
import {Circle, Ellipse} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {at, type Box, type Drawing, drawing, glyph, line, pictured, Shaded, solid, sparkle} from './drawing'
import {
  circlePlus,
  crown,
  hatGlasses,
  heartHandshake,
  messageCircle,
  messageCircleHeart,
  type Picture,
  partyPopper,
  rocket,
  search,
  smartphone,
  star,
  undo2,
  zap,
} from './library'

/** A filled star with rounded points. */
const fullStar = (place: Box, fill: string, weight = 3) => glyph(star, place, {fill, stroke: fill, weight})

// Stars.

export const IconStar = drawing({
  width: 24,
  height: 24,
  color: STYLES.WHITE,
  art: fullStar([1, 1, 22, 22], 'currentColor', 2),
})

/**
 * The star is 16 high in a box of 17, so the offset of 0.5 leaves the same gap above and below.
 */
export const IconSmallStar = drawing({
  width: 16,
  height: 17,
  unscaled: true,
  fixedColor: STYLES.YELLOW_3,
  art: fullStar([0, 0.5, 16, 16], 'currentColor', 2),
})

/**
 * The star's box ends at x 20 and y 14.5, which leaves the lower left corner free for the three
 * trails.
 */
export const IconFlyStar = drawing({
  width: 20,
  height: 20,
  art: (
    <>
      {glyph(star, [5.5, 0, 14.5, 14.5], {weight: 1.75})}
      {line('M5.2 11.5L1.2 15.5M8.2 15.2l-3.5 3.5M1.5 9.5l1-1')}
    </>
  ),
})

/**
 * `Shaded` hands its paint to the function inside it, and the star uses that paint for both fill
 * and outline. The green star comes second to lie on top; its box is centred on 40.5, 42.5, two
 * units below the middle of the gold one.
 */
export const IconDoubleStars = drawing({
  width: 81,
  height: 81,
  unscaled: true,
  art: (
    <>
      <Shaded from="#FBDC9E" to="#F5C76A">
        {gold => fullStar([2, 2, 77, 77], gold, 9)}
      </Shaded>
      {fullStar([26, 28, 29, 29], STYLES.PASTEL_GREEN_6, 4)}
    </>
  ),
})

/**
 * Same build as `IconDoubleStars` on a larger grid, with the inner star three units below the
 * centre (56 + 27 = 83 against 80). The sparkles are path strings, so they can be joined with `+`
 * and painted in one go.
 */
export const IconStarSuper = drawing({
  width: 160,
  height: 160,
  art: (
    <>
      <Shaded from="#FBDC9E" to={STYLES.YELLOW_7}>
        {gold => fullStar([16, 16, 128, 128], gold, 16)}
      </Shaded>
      {fullStar([53, 56, 54, 54], STYLES.YELLOW_6, 8)}
      {solid(sparkle(26, 34, 13) + sparkle(138, 28, 9) + sparkle(142, 126, 12), STYLES.YELLOW_3)}
    </>
  ),
})

/** The icon of a product: a green disc with a white picture among sparkles. */
const product = (art: Drawing['art']): Drawing => ({
  width: 81,
  height: 50,
  takes: ['style'],
  art: (
    <>
      <Shaded from="#92D563" to={STYLES.PASTEL_GREEN_1}>
        {green => <Circle cx={40.5} cy={25} r={23} fill={green} />}
      </Shaded>
      {art}
      {solid(sparkle(9, 14, 6) + sparkle(14, 37, 4) + sparkle(72, 11, 4) + sparkle(70, 36, 6), STYLES.PASTEL_GREEN_1)}
    </>
  ),
})
/**
 * Nearly white, for the pictures that `product` places on its green disc.
 */
const PALE = '#F7F8F6'

/**
 * `color` and `secondaryColor` affect only the gold star; the green variant ignores them. An empty
 * string falls back to the default too. The variants also differ in size, 81 by 50 against 41 by
 * 40.
 */
export const IconStarSuperInvitation = drawing(({isGreenStar, color, secondaryColor}) =>
  isGreenStar
    ? product(fullStar([27, 11, 27, 27], PALE))
    : {
        width: 41,
        height: 40,
        takes: ['width', 'height'],
        art: (
          <Shaded from={color || '#FBDC9E'} to={secondaryColor || '#F5C76A'}>
            {fill => fullStar([0.5, 0, 40, 40], fill, 5)}
          </Shaded>
        ),
      },
)

/**
 * A picture for `product` has to be centred on the disc at x = 40.5 by its own box: here 28 + 25 /
 * 2 = 40.5. Keep that sum when changing the width.
 */
export const IconBackStar = drawing(product(glyph(undo2, [28, 13, 25, 23], {stroke: PALE, weight: 3})))

/**
 * Centred in the same way: 26 + 29 / 2 = 40.5.
 */
export const IconIncognitoStar = drawing(product(glyph(hatGlasses, [26, 11, 29, 27], {stroke: PALE, weight: 2.5})))

// Sparkles beside photos: a small one and a large one.

const sparkles = (width: number, height: number, d: string) =>
  drawing({width, height, unscaled: true, fixedColor: STYLES.YELLOW_3, art: solid(d)})

/**
 * The box fits the art exactly if a sparkle's numbers are read as centre and reach: the large one
 * ends at 8.5 + 6.5 = 15 across and 13.5 + 6.5 = 20 down. Moving a sparkle means working out the
 * box again.
 */
export const IconDoubleStarsLeft = sparkles(15, 20, sparkle(3.5, 3.5, 3.5) + sparkle(8.5, 13.5, 6.5))
/**
 * Here the small sparkle is the lower one and sets the height: 17.5 + 3.5 = 21.
 */
export const IconDoubleStarsRight = sparkles(15, 21, sparkle(6.5, 6.5, 6.5) + sparkle(11.5, 17.5, 3.5))
export const IconStarLeft = sparkles(16, 21, sparkle(12, 4, 4) + sparkle(6.5, 14.5, 6.5))
/**
 * Mirrors `IconStarLeft` across its width of 16: 12 becomes 4 and 6.5 becomes 9.5.
 */
export const IconStarRight = sparkles(16, 21, sparkle(4, 4, 4) + sparkle(9.5, 14.5, 6.5))

// The boost's rocket.

export const IconRocketSkew = drawing(pictured(rocket, {width: 24, height: 24, color: STYLES.YELLOW_3}))

export const IconRocketOulined = drawing(pictured(rocket, {width: 24, height: 24}))

/**
 * The offset of 0.5 centres the 24 wide rocket in a box of 25.
 */
export const IconRocketSkewFill = drawing({
  width: 25,
  height: 25,
  unscaled: true,
  color: STYLES.YELLOW_3,
  art: glyph(rocket, [0.5, 0.5, 24, 24], {fill: '#FFEDC9'}),
})

/**
 * The rocket keeps 4 units free all round, and the sparkles use two opposite corners of that
 * margin.
 */
export const IconRocketWithStars = drawing({
  width: 32,
  height: 32,
  color: STYLES.YELLOW_3,
  art: (
    <>
      {glyph(rocket, [4, 4, 24, 24])}
      {solid(sparkle(5, 8, 4) + sparkle(27.5, 26, 3.5))}
    </>
  ),
})

/**
 * Segments of 0.01 are almost points, so they need a pen with round ends to show as dots. The dots
 * are then as wide as the pen.
 */
const STARS = 'M7 13h.01M12 6.5h.01M31 9h.01M34 18h.01M6 22h.01M30.5 27h.01'

/**
 * The order of the layers hides the joins. The flame starts at y 26, but the body is painted later
 * and reaches down to 26.5, so no gap shows between them. The window comes last, on top of the
 * body.
 */
export const IconRocket = drawing(({isGreenStar}) =>
  isGreenStar
    ? product(glyph(zap, [29, 12, 23, 26], {fill: PALE, stroke: PALE, weight: 2}))
    : {
        width: 40,
        height: 40,
        takes: ['style'],
        art: (
          <>
            <Circle cx={20} cy={20} r={20} fill={STYLES.PRIMARY_COLOR} />
            {line(STARS, 1.25, STYLES.WHITE)}
            <Ellipse cx={20} cy={34} rx={11} ry={4} fill={STYLES.WHITE} opacity={0.16} />
            <Shaded from={STYLES.ORANGE_COLOR_7} to={STYLES.YELLOW}>
              {fire => solid('M16.5 26h7c0 3.6-1.6 6.3-3.5 8.5-1.9-2.2-3.5-4.9-3.5-8.5z', fire)}
            </Shaded>
            {solid('M14.5 18.5L10.5 23v5.5l5-2.5zM25.5 18.5l4 4.5v5.5l-5-2.5z', STYLES.PASTEL_GREEN_20)}
            {solid(
              'M20 5.5c4 3.3 6 7.6 6 12.3 0 3.2-.9 6-2.2 8.7h-7.6c-1.3-2.7-2.2-5.5-2.2-8.7 0-4.7 2-9 6-12.3z',
              STYLES.GRAY_COLOR_5,
            )}
            <Circle
              cx={20}
              cy={16}
              r={2.7}
              fill={STYLES.BLUE_COLOR_2}
              stroke={STYLES.PASTEL_GREEN_18}
              strokeWidth={1.2}
            />
          </>
        ),
      },
)

// The badges of paying members: one shape, green for the plan and gold for the elite.

const HEXAGON =
  'M10.4.7a3.2 3.2 0 0 1 3.2 0l7.6 4.4a3.2 3.2 0 0 1 1.6 2.8v8.8a3.2 3.2 0 0 1-1.6 2.8l-7.6 4.4a3.2 3.2 0 0 1-3.2 0l-7.6-4.4a3.2 3.2 0 0 1-1.6-2.8V7.9a3.2 3.2 0 0 1 1.6-2.8z'

/**
 * The lighter gem goes down first and the darker facets are laid over it. They share its corners,
 * such as the tip at 12, 18.9 and the edge at y 11.1, so these numbers must change together.
 */
export const IconGem = drawing({
  width: 25,
  height: 24,
  unscaled: true,
  art: (
    <>
      {solid(HEXAGON, STYLES.PASTEL_GREEN_7)}
      {solid('M8.3 7.2h7.4l3.1 3.9L12 18.9 5.2 11.1z', '#95C69C')}
      {solid('M9 11.1h6l-3 7.8zM5.2 11.1L8.3 7.2 9 11.1z', STYLES.PASTEL_GREEN_20)}
      {solid(sparkle(17.8, 6.4, 2.4) + sparkle(10.2, 9.2, 1.3), STYLES.WHITE)}
    </>
  ),
})

/**
 * The rounded bottom of the hexagon reaches about y 24.3, which the height of 24.5 takes in. The
 * crown's box is centred on 12, 12.
 */
export const IconRidezProfile = drawing({
  width: 24,
  height: 24.5,
  art: (
    <>
      <Shaded from={STYLES.YELLOW_5} to={STYLES.YELLOW_7}>
        {gold => solid(HEXAGON, gold)}
      </Shaded>
      {glyph(crown, [4.5, 5, 15, 14], {fill: STYLES.WHITE, stroke: STYLES.WHITE, weight: 1.5})}
    </>
  ),
})

// Incognito mode.

export const IconIncognitoMode = drawing(({isSettingPage}) =>
  isSettingPage
    ? pictured(hatGlasses, {
        width: 16,
        height: 12,
        fixedColor: STYLES.PASTEL_GREEN_2,
        pen: {weight: 1.25},
      })
    : pictured(hatGlasses, {width: 19, height: 18, color: STYLES.BORDER_COLOR_2, pen: {weight: 1.5}}),
)

/**
 * A function only because the ring's colour comes from the props; `borderColor` has no default
 * here. Radius 19 plus half the stroke of 2 makes 20, so the ring ends exactly at the edge.
 */
export const IconIncognito = drawing(({borderColor}) => ({
  width: 40,
  height: 40,
  art: (
    <>
      <Circle cx={20} cy={20} r={19} fill={STYLES.PASTEL_GREEN_2} stroke={borderColor} strokeWidth={2} />
      {glyph(hatGlasses, [8, 8, 24, 22], {stroke: STYLES.WHITE, weight: 2})}
    </>
  ),
}))

// The benefits of a subscription: a green object and a heart of two colours.

const twoHearts = (
  <>
    {at(
      21,
      0,
      0.82,
      <>
        {solid(
          'M12 6.1a.56.56 0 0 1-.409-.276A5.5 5.5 0 0 0 2 9.5c0 2.3 1.5 4 3 5.5l5.508 5.332A2 2 0 0 0 12 21z',
          '#FFC499',
        )}
        {solid(
          'M12 6.1a.56.56 0 0 0 .409-.276A5.49 5.49 0 0 1 22 9.5c0 2.29-1.5 4-3 5.5l-5.492 5.313A2 2 0 0 1 12 21z',
          STYLES.ORANGE_COLOR_17,
        )}
      </>,
    )}
    {at(14.5, 1, 0.32, solid('M12 21l-8.5-8A5.5 5.5 0 0 1 12 6a5.5 5.5 0 0 1 8.5 7z', '#FFC499'))}
  </>
)

/**
 * The dark green shared by the outlines of the benefit pictures and the right half of the bust in
 * `IconPeopleInLove`.
 */
const LEAF = '#488450'
/**
 * The hearts are drawn last and so cover the object where the two meet in the upper right.
 */
const benefit = (art: Drawing['art']) =>
  drawing({
    width: 41,
    height: 40,
    art: (
      <>
        {art}
        {twoHearts}
      </>
    ),
  })
/**
 * The box starts at y 8 and ends at x 33, leaving room above and to the right for the hearts.
 */
const thing = (picture: Picture) =>
  benefit(glyph(picture, [0, 8, 33, 32], {stroke: LEAF, fill: STYLES.PASTEL_GREEN_10, weight: 2.5}))

/**
 * One bust split down the line x = 15. `isMale` recolours only the left half; the right half is
 * always `LEAF`. The hearts are added by hand because `benefit` returns a finished icon and could
 * not read the prop.
 */
export const IconPeopleInLove = drawing(({isMale}) => ({
  width: 41,
  height: 40,
  art: (
    <>
      {solid(
        'M15 10.5a7 7 0 0 0 0 14zM15 26.5v13.5H0c0-8 5.8-13.5 15-13.5z',
        isMale ? STYLES.PASTEL_GREEN_22 : '#9ABF80',
      )}
      {solid('M15 10.5a7 7 0 0 1 0 14zM15 26.5v13.5h15c0-8-5.8-13.5-15-13.5z', LEAF)}
      {twoHearts}
    </>
  ),
}))

export const IconSearchLove = thing(search)
export const IconLoveMobile = thing(smartphone)
export const IconLoveChat = thing(messageCircle)
export const IconLovePlus = thing(circlePlus)
/**
 * Calls `benefit` directly because `thing` would also fill the shape; the hat and glasses stay an
 * outline.
 */
export const IconIncognitoPayment = benefit(glyph(hatGlasses, [0, 10, 33, 30], {stroke: LEAF, weight: 2.5}))

export const IconSpeechPayment = drawing(
  pictured(messageCircleHeart, {
    width: 40,
    height: 40,
    color: STYLES.ORANGE_COLOR_4,
    pen: {weight: 2.5},
  }),
)

export const IconInvitationBold = drawing(
  pictured(heartHandshake, {
    width: 24,
    height: 24,
    unscaled: true,
    color: STYLES.ORANGE_COLOR_4,
    pen: {weight: 2.25},
  }),
)

export const IconCongratulation = drawing(
  pictured(partyPopper, {
    width: 40,
    height: 40,
    color: STYLES.ORANGE_COLOR_4,
    pen: {weight: 2.5},
  }),
)
