import {STYLES} from '#/app/config/theme'
import {checkAppQuorisant} from '#/core/config/brand'
import {QUORISANT_MARK, QUORISANT_WORD, VELUNORA_MARK, VELUNORA_WORD} from './brandPaths'
import {at, drawing, solid} from './drawing'
import {BRAND_MARK, mark} from './mark'

// The wordmarks.

export const IconTextVelunora = drawing({width: 137, height: 23, art: solid(VELUNORA_WORD)})
export const IconTextQuorisant = drawing({width: 148, height: 22, art: solid(QUORISANT_WORD)})

/** The wordmark of the current brand. */
export const Logo = checkAppQuorisant() ? IconTextQuorisant : IconTextVelunora

// The logos without a wordmark.

/** In one colour: the light in the middle is a gap. */
export const IconAppMyProfile = drawing({
  width: 33.3,
  height: 33.3,
  viewBox: '4 4 56 56',
  art: solid(BRAND_MARK.left + BRAND_MARK.right),
})

/** For dark backgrounds. */
export const IconLogoNoText = drawing({
  width: 64,
  height: 64,
  viewBox: '4 4 56 56',
  color: STYLES.GRAY_COLOR_7,
  art: mark(VELUNORA_MARK),
})

// Logos with a wordmark.

export const NewWhiteLogoApp = drawing({
  width: 192,
  height: 152,
  color: STYLES.WHITE,
  art: (
    <>
      {at(44, 0, 1.625, mark(VELUNORA_MARK))}
      {at(14, 122, 1.2, solid(VELUNORA_WORD))}
    </>
  ),
})

/** As high as Velunora's logo plus the 32 points that the welcome screen takes from the space below it. */
export const LogoQuorisant = drawing({
  width: 192,
  height: 184,
  color: STYLES.WHITE,
  art: (
    <>
      {at(44, 0, 1.625, mark(QUORISANT_MARK))}
      {at(7, 122, 1.2, solid(QUORISANT_WORD))}
    </>
  ),
})

export const LogoVelunoraWithText = drawing({
  width: 192,
  height: 40,
  art: (
    <>
      {at(-2, -2, 0.6875, mark(VELUNORA_MARK))}
      {at(48, 9, 1, solid(VELUNORA_WORD))}
    </>
  ),
})

export const LogoQuorisantWithText = drawing({
  width: 200,
  height: 40,
  art: (
    <>
      {at(-2, -2, 0.6875, mark(QUORISANT_MARK))}
      {at(48, 9, 1, solid(QUORISANT_WORD))}
    </>
  ),
})

/** For Quorisant's green background: its logo and wordmark above the name Velunora, which members know. */
export const LogoQuorisantByVelunora = drawing({
  width: 329,
  height: 113,
  unscaled: true,
  fixedColor: STYLES.WHITE,
  art: (
    <>
      {at(8, 4, 1.64, mark(QUORISANT_MARK, {left: STYLES.WHITE, right: STYLES.PASTEL_GREEN_2}))}
      {at(116, 22, 1.35, solid(QUORISANT_WORD))}
      {at(122, 73, 0.25, solid(VELUNORA_MARK.left + VELUNORA_MARK.right))}
      {at(144, 74, 0.65, solid(VELUNORA_WORD))}
    </>
  ),
})
