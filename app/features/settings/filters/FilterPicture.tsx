/*
 * The picture is built from one card drawn twice, with other colours and another sign in its
 * badge. Shapes are painted in the order they are listed, so later ones cover earlier ones.
 */
import {at, drawing, line, solid, sparkle} from '#/app/ui/icons/drawing'
import {STYLES} from '#/app/ui/kit/uiKit'

/**
 * The card fills a box of 100 by 130 units with its origin at the top left.
 */
const CARD = 'M14 0h72a14 14 0 0 1 14 14v102a14 14 0 0 1-14 14H14a14 14 0 0 1-14-14V14A14 14 0 0 1 14 0z'
const FIGURE = 'M50 22a19 19 0 1 1 0 38 19 19 0 0 1 0-38zM18 96c0-19 14-30 32-30s32 11 32 30z'
const BADGE = 'M92 100a20 20 0 1 1 0 40 20 20 0 0 1 0-40z'

/**
 * The sign is given in the card's own units and must surround the badge's centre at 92, 120.
 */
const card = (figure: string, badge: string, sign: string) => (
  <>
    {solid(CARD, STYLES.WHITE)}
    {solid(FIGURE, figure)}
    {line('M20 112h40', 6, STYLES.PASTEL_GREEN_7)}
    {solid(BADGE, badge)}
    {line(sign, 4, STYLES.WHITE)}
  </>
)

/** Two members at a filter, of whom only one passes. */
export const FilterPicture = drawing({
  width: 320,
  height: 220,
  art: (
    <>
      {solid('M110 10h100a100 100 0 0 1 0 200H110a100 100 0 0 1 0-200z', STYLES.PASTEL_GREEN_7)}
      {at(48, 36, 1.05, card(STYLES.PASTEL_GREEN_2, STYLES.PASTEL_GREEN_1, 'M83 120l7 7 12-13'))}
      {at(184, 56, 0.85, card(STYLES.BORDER_COLOR_2, STYLES.ORANGE_COLOR_4, 'M85 113l14 14M99 113l-14 14'))}
      {solid(sparkle(26, 34, 10), STYLES.YELLOW_3)}
      {solid(sparkle(296, 186, 8), STYLES.YELLOW_3)}
    </>
  ),
})
