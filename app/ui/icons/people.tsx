/*
 * Draws people: small figures of one colour, portraits for members without a photo, and a bust
 * with a heart. The small figures share `figure` and take their colour through `currentColor`,
 * while the portraits stack fixed colours on the background from `portrait`. All the art is built
 * once at import; only `IconMan` and `IconHumanInvitation` work out their description from props.
 */
import type {ReactNode} from 'react'
import {Circle, Path, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {at, drawing, solid} from './drawing'

/**
 * Three outlines in one path: head, face and shoulders. The face lies inside the head and is left
 * open by the even-odd rule in `figure`.
 */
const MAN =
  'M10.5 1c3 0 4.9 2.1 4.9 5.2S13.4 12 10.5 12 5.6 9.3 5.6 6.2 7.5 1 10.5 1zM7.2 6.5c.2 2.3 1.5 3.9 3.3 3.9s3.1-1.6 3.3-3.9c-1-.3-1.7-.9-2.2-1.8C10.7 5.9 9 6.6 7.2 6.5zM10.5 13.3c5.1 0 8.5 2.5 8.5 6.7H2c0-4.2 3.4-6.7 8.5-6.7z'
const WOMAN =
  'M10.5.8c3.7 0 5.7 2.6 5.7 6.1 0 2.6.5 4.5 1.6 5.9-1.6 1.1-4.2 1.5-7.3 1.5S4.8 13.9 3.2 12.8c1.1-1.4 1.6-3.3 1.6-5.9C4.8 3.4 6.8.8 10.5.8zM7.4 6.6c0 2.6 1.3 4.2 3.1 4.2s3.1-1.6 3.1-4.2c-1.2-.2-2.3-.9-3.1-2-.8 1.1-1.9 1.8-3.1 2zM5.2 15.4c1.5.4 3.3.5 5.3.5s3.8-.1 5.3-.5c2 .8 3.2 2.4 3.2 4.6H2c0-2.2 1.2-3.8 3.2-4.6z'

/**
 * Even-odd filling makes the inner outline a hole whichever way it is traced; without it the face
 * could fill in.
 */
const figure = (d: string, stroke: string, strokeWidth: number) => (
  <Path d={d} fill="currentColor" fillRule="evenodd" stroke={stroke} strokeWidth={strokeWidth} />
)

/**
 * The view box is tighter than the 21 by 21 of the woman's icon, so at the same 18 by 18 this
 * figure is drawn slightly larger: about 0.89 against 0.86.
 */
export const IconManProfile = drawing({
  width: 18,
  height: 18,
  viewBox: '0 0 20.211 20.141',
  takes: ['size', 'opacity', 'accessibilityLabel'],
  art: figure(MAN, STYLES.WHITE, 0.1),
})

export const IconWomanProfile = drawing({
  width: 18,
  height: 18,
  viewBox: '0 0 21 21',
  takes: ['size', 'opacity', 'accessibilityLabel'],
  art: figure(WOMAN, STYLES.LIGHT_GRAY, 0.1),
})

/**
 * The box is 8 taller than it is wide, 21 by 29 by default. As the view box is square, SVG's usual
 * fitting keeps the figure at the width and leaves 4 free above and below.
 */
export const IconMan = drawing(({size = 21}) => ({
  width: size,
  height: size + 8,
  viewBox: '0 0 21 21',
  color: '#656B73',
  takes: ['opacity'],
  art: figure(MAN, STYLES.WHITE, 0.1),
}))

/**
 * Stays square, without the 8 extra units of height that `IconMan` adds.
 */
export const IconWoman = drawing({
  width: 21,
  height: 21,
  color: '#656B73',
  takes: ['size', 'opacity'],
  art: figure(WOMAN, STYLES.LIGHT_GRAY, 0.1),
})

// Members without a photo.

const SKIN = '#F7E6D3'
/**
 * The square is painted first and fills the whole 100 by 100, so the art must follow it to be
 * seen.
 */
const portrait = (art: ReactNode) =>
  drawing({
    width: 100,
    height: 100,
    art: (
      <>
        <Rect width={100} height={100} fill={STYLES.PASTEL_GREEN_7} />
        {art}
      </>
    ),
  })

/**
 * Painted from back to front: neck, clothes, face, hair, beard, mouth. The mouth is a patch of
 * skin colour on the beard and would vanish if it came earlier.
 */
export const IconManNew = portrait(
  <>
    {solid('M42 56h16v16H42z', '#EFD5BC')}
    {solid('M10 100c0-19 14-28 32-30 2 5 14 5 16 0 18 2 32 11 32 30z', STYLES.PASTEL_GREEN_19)}
    {solid('M50 22c11 0 17 8 17 19s-7 22-17 22-17-11-17-22 6-19 17-19z', SKIN)}
    {solid('M33 43c-4-14 4-27 18-27 13 0 20 11 16 27-1-6-3-9-6-12-8 4-17 4-23 1-3 3-4 6-5 11z', STYLES.PASTEL_GREEN_2)}
    {solid('M33 42c1 4 2 6 4 8 4-2 8-3 13-3s9 1 13 3c2-2 3-4 4-8 1 14-7 24-17 24S32 56 33 42z', STYLES.PASTEL_GREEN_2)}
    {solid('M44 53c4-2 8-2 12 0-3 4-9 4-12 0z', SKIN)}
  </>,
)

/**
 * The long hair comes first so that it falls behind the neck and face. The fringe is a separate
 * shape at the end, over the forehead.
 */
export const IconWomanNew = portrait(
  <>
    {solid('M50 14c17 0 24 12 24 28 0 14 2 24 8 33H18c6-9 8-19 8-33 0-16 7-28 24-28z', STYLES.PASTEL_GREEN_2)}
    {solid('M42 56h16v22H42z', '#EFD5BC')}
    {solid('M10 100c0-18 13-27 31-29 3 6 15 6 18 0 18 2 31 11 31 29z', STYLES.PINK_COLOR_1)}
    {solid('M50 24c10 0 16 7 16 18s-7 22-16 22-16-11-16-22 6-18 16-18z', SKIN)}
    {solid('M33 46c-2-14 5-26 17-26s19 12 17 26c-2-7-7-12-13-17-5 7-13 11-21 17z', STYLES.PASTEL_GREEN_2)}
  </>,
)

/**
 * The face is laid on top of the cloth, not cut out of it. The band at the forehead and the fold
 * under the chin follow, to overlap the edge of the face.
 */
export const IconWomanHijab = portrait(
  <>
    {solid('M8 100c1-19 14-28 30-31h24c16 3 29 12 30 31z', STYLES.PASTEL_GREEN_18)}
    {solid(
      'M50 13c19 0 26 14 25 30-1 13 3 23 9 31-8 9-20 13-34 13s-26-4-34-13c6-8 10-18 9-31-1-16 6-30 25-30z',
      STYLES.PASTEL_GREEN_3,
    )}
    {solid('M50 25c9 0 15 7 15 18s-7 21-15 21-15-10-15-21 6-18 15-18z', SKIN)}
    {solid('M35 40c2-9 8-14 15-14s13 5 15 14c-4-5-9-7-15-7s-11 2-15 7z', STYLES.PASTEL_GREEN_18)}
    {solid('M31 61c8 10 26 12 44 2-6 12-17 18-28 17-8-1-14-7-16-19z', STYLES.PASTEL_GREEN_22)}
  </>,
)

// A bust with a heart.

const invited = (heart: string) => (
  <>
    {solid(
      'M6.5 3.5a3.3 3.3 0 1 0 0 6.6a3.3 3.3 0 1 0 0-6.6zM6.5 11c3.9 0 6.5 1.9 6.5 5.154H0C0 12.9 2.6 11 6.5 11z',
      heart,
    )}
    {solid('M12.7 6.4 9.9 3.6C8.7 2.3 9.5.2 11.2.2c.6 0 1.1.3 1.5.8.4-.5.9-.8 1.5-.8 1.7 0 2.5 2.1 1.3 3.4z', heart)}
  </>
)

/**
 * Both parts of the bust are painted with `currentColor`, so this one choice colours them
 * together. The height of 16.154 is where the shoulders end: 11 + 5.154.
 */
export const IconHumanInvitation = drawing(({hasInvite}) => ({
  width: 16.18,
  height: 16.154,
  unscaled: true,
  fixedColor: hasInvite ? STYLES.BORDER_BODY_CONTACT_SERVICE : STYLES.COLOR_HUMAN_INVITE_ICON,
  art: invited('currentColor'),
}))

/**
 * The radii of 84 and 72 leave a white ring 12 wide. The bust, 16.18 wide, becomes about 76 at 4.7
 * times its size, so starting at 46 centres it on 84.
 */
export const IconReferral = drawing({
  width: 168,
  height: 168,
  unscaled: true,
  art: (
    <>
      <Circle cx={84} cy={84} r={84} fill={STYLES.WHITE} />
      <Circle cx={84} cy={84} r={72} fill={STYLES.GREEN} />
      {at(46, 44, 4.7, invited(STYLES.WHITE))}
    </>
  ),
})
