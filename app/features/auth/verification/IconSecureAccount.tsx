import {drawing, line, solid, sparkle} from '#/app/ui/icons/drawing'
import {STYLES} from '#/app/ui/kit/uiKit'

/** A member on a shield, with a tick. */
export const IconSecureAccount = drawing({
  width: 160,
  height: 128,
  art: (
    <>
      {solid('M80 2a62 62 0 1 1 0 124 62 62 0 0 1 0-124z', STYLES.PASTEL_GREEN_7)}
      {solid('M80 20c10 8 21 12 34 12v32c0 22-14 37-34 45-20-8-34-23-34-45V32c13 0 24-4 34-12z', STYLES.PASTEL_GREEN_1)}
      {solid(
        'M80 41a11 11 0 1 1 0 22 11 11 0 0 1 0-22zM61 83c2-10 9-15 19-15s17 5 19 15c-5 6-11 10-19 14-8-4-14-8-19-14z',
        STYLES.WHITE,
      )}
      {solid('M112 76a15 15 0 1 1 0 30 15 15 0 0 1 0-30z', STYLES.YELLOW_3)}
      {line('M105 91l5 5 9-10', 3.5, STYLES.PASTEL_GREEN_2)}
      {solid(sparkle(20, 36, 8), STYLES.YELLOW_3)}
      {solid(sparkle(142, 24, 5), STYLES.PASTEL_GREEN_1)}
    </>
  ),
})
