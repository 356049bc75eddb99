import {drawing, line, solid, sparkle} from '#/app/ui/icons/drawing'
import {STYLES} from '#/app/ui/kit/uiKit'

/** A glass of tea. */
export const MaintenancePicture = drawing({
  width: 200,
  height: 167,
  art: (
    <>
      {solid('M100 8a76 76 0 1 1 0 152 76 76 0 0 1 0-152z', STYLES.PASTEL_GREEN_7)}
      {solid('M44 139h112c0 9-25 15-56 15s-56-6-56-15z', STYLES.PASTEL_GREEN_2)}
      {solid('M48 134h104a4 4 0 0 1 0 8H48a4 4 0 0 1 0-8z', STYLES.PASTEL_GREEN_4)}
      {solid('M70 62h60c0 22-9 30-9 43 0 12 5 18 5 29H74c0-11 5-17 5-29 0-13-9-21-9-43z', STYLES.WHITE)}
      {solid('M72 76h56c-2 14-7 20-7 29 0 12 5 18 5 29H74c0-11 5-17 5-29 0-9-5-15-7-29z', STYLES.YELLOW_3)}
      {solid('M72 76h56c-1 5-2 9-3 12H75c-1-3-2-7-3-12z', STYLES.YELLOW_8)}
      {solid('M100 82c2-13 10-20 24-21 0 13-8 21-24 21z', STYLES.PASTEL_GREEN_1)}
      {solid('M100 82c-2-10-8-15-19-16 0 10 7 16 19 16z', STYLES.PASTEL_GREEN_20)}
      {line('M88 48c-6-7 6-11 0-19M104 44c-6-7 6-11 0-19M120 48c-6-7 6-11 0-19', 3.5, STYLES.WHITE)}
      {solid(sparkle(38, 52, 9), STYLES.YELLOW_3)}
      {solid(sparkle(170, 78, 7), STYLES.YELLOW_3)}
      {solid(sparkle(160, 34, 5), STYLES.PASTEL_GREEN_1)}
    </>
  ),
})
