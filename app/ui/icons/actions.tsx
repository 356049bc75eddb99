/*
 * Defines the icons for actions such as deleting, blocking, reporting, adding photos, showing or
 * hiding, saving and sending. Single-look icons pass one description to `drawing`, while those
 * with variants pass a function that returns a description chosen by the props. Line icons come
 * from library pictures through `pictured`, and filled ones are mostly written out as paths. Where
 * a filled path has holes, they are inner outlines of the same string and show whatever lies
 * behind the icon.
 */
import {memo} from 'react'
import {Circle, G, Path, Rect} from 'react-native-svg'
import {STYLES} from '#/app/config/theme'
import {type Drawing, drawing, glyph, line, pictured, solid} from './drawing'
import {
  ban,
  bookmark,
  camera,
  circleX,
  clipboardPaste,
  eye,
  eyeOff,
  flag,
  images,
  locateFixed,
  mapPin,
  partyPopper,
  send,
  sendHorizontal,
  squareUserRound,
  trash,
} from './library'

// Removing, refusing, reporting.

const bin = (size: Omit<Drawing, 'art'>) => pictured(trash, size)

/**
 * Shares `bin` with the next icon, so both show the same picture and differ in size and colour
 * settings.
 */
export const IconTrash = drawing(bin({width: 17, height: 20, unscaled: true, color: STYLES.BLACK}))

export const IconDeleteServiceClient = drawing(bin({width: 18, height: 20, color: STYLES.ERROR_COLOR_1}))

/**
 * The two upright slots run counterclockwise inside a clockwise body, which leaves them open under
 * either SVG fill rule. Keep that direction when editing the path.
 */
export const IconTrashFill = drawing({
  width: 21,
  height: 24,
  unscaled: true,
  fixedColor: STYLES.ERROR_COLOR_1,
  art: solid(
    'M8.2 0h4.6a2 2 0 0 1 2 2v1.2H20a1.1 1.1 0 0 1 0 2.2H1a1.1 1.1 0 0 1 0-2.2h5.2V2a2 2 0 0 1 2-2zM2.4 7h16.2l-.9 14.3A2.9 2.9 0 0 1 14.8 24H6.2a2.9 2.9 0 0 1-2.9-2.7zM7.3 10.2v10h1.6v-10zM12.1 10.2v10h1.6v-10z',
  ),
})

/**
 * `iconOutline` selects the library's circled cross. The other variant is built in layers: a ring
 * whose inner edge is at 10.5, a disc of radius 8.5, which leaves a gap of 2, and a white cross
 * that must come last to lie on the disc.
 */
export const IconDelete = drawing(({iconOutline}) =>
  iconOutline
    ? pictured(circleX, {
        width: 20,
        height: 21,
        fixedColor: STYLES.PASTEL_GREEN_2,
        takes: ['width', 'height'],
      })
    : {
        width: 24,
        height: 25,
        unscaled: true,
        fixedColor: STYLES.RED_COLOR_2,
        takes: ['width', 'height'],
        art: (
          <>
            <Circle cx={12} cy={12.5} r={11.25} stroke="currentColor" strokeWidth={1.5} />
            <Circle cx={12} cy={12.5} r={8.5} fill="currentColor" />
            {line('M9.2 9.7l5.6 5.6M14.8 9.7l-5.6 5.6', 1.75, STYLES.WHITE)}
          </>
        ),
      },
)

/**
 * The bar is a hole in the disc, not a white shape, so it takes the colour of the background.
 */
export const IconRefused = drawing({
  width: 48,
  height: 48,
  color: STYLES.PRIMARY_COLOR,
  takes: ['width', 'height'],
  art: solid('M14 3a10 10 0 1 0 0 20a10 10 0 1 0 0-20zM9 12h10v2H9z'),
})

/**
 * `memo` skips a render while the props are equal by shallow comparison. An object or function
 * created anew by the parent on each render would defeat it. `right` picks a slightly larger icon
 * with a fixed colour.
 */
export const IconBan = memo(
  drawing(({right}) =>
    right
      ? pictured(ban, {
          width: 16,
          height: 17,
          fixedColor: STYLES.PASTEL_GREEN_2,
          takes: ['width', 'height'],
          pen: {weight: 1.5},
        })
      : pictured(ban, {width: 14, height: 14, takes: ['width', 'height'], pen: {weight: 1.5}}),
  ),
)

export const IconReport = drawing(
  pictured(flag, {width: 24, height: 24, unscaled: true, color: STYLES.PASTEL_GREEN_14}),
)

/**
 * In the filled variant the path goes up the pole and around the pennant. The pole below the
 * pennant encloses no area, so it shows only through the stroke, which also rounds the corners.
 */
export const IconMapFlag = drawing(({iconOutline}) =>
  iconOutline
    ? pictured(flag, {
        width: 32,
        height: 33,
        fixedColor: STYLES.PASTEL_GREEN_2,
        takes: ['width', 'height', 'style'],
        pen: {weight: 2},
      })
    : {
        width: 24,
        height: 25,
        unscaled: true,
        fixedColor: '#FBAC75',
        takes: ['width', 'height'],
        art: (
          <Path
            d="M5 23V2.5l14 6-14 6"
            fill="currentColor"
            stroke="currentColor"
            strokeWidth={2}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ),
      },
)

// Photos.

export const IconCamera = drawing({
  width: 32,
  height: 28,
  color: STYLES.WHITE,
  takes: ['width', 'height'],
  art: solid(
    'M12 1h8a3 3 0 0 1 2.5 1.3L24.3 5H28a4 4 0 0 1 4 4v15a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V9a4 4 0 0 1 4-4h3.7l1.8-2.7A3 3 0 0 1 12 1zM14.6 10.2v4.9H9.7v2.8h4.9v4.9h2.8v-4.9h4.9v-2.8h-4.9v-4.9z',
  ),
})

export const IconCameraV2 = drawing(pictured(camera, {width: 21, height: 19}))

export const IconProfileCamera = drawing(pictured(camera, {width: 20, height: 20}))

export const IconPhotoMyProfile = drawing(
  pictured(camera, {width: 24, height: 24, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

/**
 * Three frames, back to front, each 4 further left and 4 lower. Their white fill hides the lines
 * of the frame behind. With half the stroke, 0.75, added, they fill the box exactly: 8.75 + 19.5 +
 * 0.75 = 29 across.
 */
export const IconPictureV2 = drawing({
  width: 29,
  height: 27,
  art: (
    <>
      <G fill="white" stroke="currentColor" strokeWidth={1.5}>
        <Rect x={8.75} y={0.75} width={19.5} height={16.5} rx={3} />
        <Rect x={4.75} y={4.75} width={19.5} height={16.5} rx={3} />
        <Rect x={0.75} y={8.75} width={19.5} height={17.5} rx={3} />
      </G>
      <Circle cx={6.4} cy={14} r={1.9} fill="currentColor" />
      {solid('M3.2 23.3l4-4.6a1 1 0 0 1 1.5 0l1.5 1.7 3.6-4.7a1 1 0 0 1 1.6 0l2.6 4v2.6a1 1 0 0 1-1 1z')}
    </>
  ),
})

export const IconGallery = drawing(pictured(images, {width: 24, height: 24}))

export const IconMainPhoto = drawing(pictured(squareUserRound, {width: 20, height: 20}))

export const IconEye = drawing(pictured(eye, {width: 24, height: 24}))

export const IconEyeOff = drawing(pictured(eyeOff, {width: 24, height: 24}))

/**
 * Three nested outlines with alternating directions: the eye, a hole of radius 3.8 for the iris,
 * and a filled pupil of radius 1.8 within it.
 */
export const IconEyeFill = drawing({
  width: 24,
  height: 24,
  art: solid(
    'M12 5c4.7 0 8.4 2.7 10.4 6.3a1.5 1.5 0 0 1 0 1.4C20.4 16.3 16.7 19 12 19S3.6 16.3 1.6 12.7a1.5 1.5 0 0 1 0-1.4C3.6 7.7 7.3 5 12 5zM12 8.2a3.8 3.8 0 1 0 0 7.6a3.8 3.8 0 1 0 0-7.6zM12 10.2a1.8 1.8 0 1 1 0 3.6a1.8 1.8 0 1 1 0-3.6z',
  ),
})

/**
 * The eye is split into an upper and a lower part with a diagonal gap, and the slash runs through
 * that gap.
 */
export const IconEyeOffFill = drawing({
  width: 24,
  height: 24,
  art: (
    <>
      {solid(
        'M12 5c4.7 0 8.4 2.7 10.4 6.3a1.5 1.5 0 0 1 0 1.4a12 12 0 0 1-3 3.5L8.3 5.6A11 11 0 0 1 12 5zM5.3 7.2l10.9 11.1A11.3 11.3 0 0 1 12 19C7.3 19 3.6 16.3 1.6 12.7a1.5 1.5 0 0 1 0-1.4a12 12 0 0 1 3.7-4.1z',
      )}
      {line('M3.5 3l17 18', 1.75)}
    </>
  ),
})

/**
 * Here `color` paints the box, and the eye on it stays white. The eye is centred: 3 + 12 + 3 = 18.
 */
export const IconEyeBox = drawing(({color = STYLES.BLUE}) => ({
  width: 18,
  height: 18,
  unscaled: true,
  takes: ['width', 'height', 'accessibilityLabel'],
  art: (
    <>
      <Rect width={18} height={18} rx={3} fill={color} />
      {glyph(eye, [3, 3, 12, 12], {stroke: STYLES.WHITE, weight: 1.2})}
    </>
  ),
}))

// Saving, sending, pasting.

export const IconSave = drawing(
  pictured(bookmark, {width: 20, height: 20, unscaled: true, color: STYLES.PASTEL_GREEN_1}),
)

export const IconSendEmail = drawing(pictured(send, {width: 24, height: 24, unscaled: true, fixedColor: STYLES.WHITE}))

export const IconSend = drawing(pictured(sendHorizontal, {width: 24, height: 24, color: STYLES.WHITE}))

export const IconPaste = drawing(
  pictured(clipboardPaste, {width: 24, height: 24, unscaled: true, fixedColor: STYLES.PASTEL_GREEN_1}),
)

export const IconActiveGeolocation = drawing(pictured(locateFixed, {width: 24, height: 24}))

export const IconLocation = drawing(
  pictured(mapPin, {width: 28, height: 32, color: STYLES.ORANGE_COLOR_4, pen: {weight: 2}}),
)

export const IconCelebrationList = drawing(pictured(partyPopper, {width: 20, height: 20, color: STYLES.ORANGE_COLOR_4}))
