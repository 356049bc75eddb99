/*
 * Measures the contrast of colour pairs from the theme that are used as text and background, and
 * demands at least 4.5 to 1 of each.
 */
import {STYLES} from './theme'

const {WHITE} = STYLES

/**
 * The relative luminance of WCAG, from 0 for black to 1 for white. It reads pairs of hex digits,
 * so a colour must be written with six.
 */
function lightness(colour: string) {
  const [red = 0, green = 0, blue = 0] = colour.match(/[0-9a-f]{2}/gi)!.map(channel => {
    const part = Number.parseInt(channel, 16) / 255
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

test.each([
  [STYLES.PASTEL_GREEN_2, STYLES.PASTEL_GREEN_12],
  [STYLES.PASTEL_GREEN_2, STYLES.ORANGE_COLOR_9],
  [STYLES.PASTEL_GREEN_9, STYLES.PASTEL_GREEN_1],
  [STYLES.PASTEL_GREEN_23, WHITE],
  [STYLES.GRAY_COLOR_2, STYLES.GRAY_COLOR_5],
  [STYLES.GRAY_COLOR_2, STYLES.GRAY_COLOR_7],
  [STYLES.GRAY_COLOR_17, STYLES.PASTEL_GREEN_20],
  [WHITE, STYLES.ORANGE_COLOR_1],
  [STYLES.ORANGE_COLOR_15, STYLES.ORANGE_COLOR_14],
  [STYLES.PINK_COLOR_1, STYLES.PINK_COLOR_2],
  [WHITE, STYLES.PINK_COLOR_8],
  [WHITE, STYLES.PINK_COLOR_9],
  [WHITE, STYLES.YELLOW_1],
  [STYLES.YELLOW_4, STYLES.YELLOW_2],
  [WHITE, STYLES.BLUE_COLOR_4],
])('a text in %s has enough contrast on %s', (text, ground) => {
  // Sorted by lightness, because the formula needs the lighter one on top; dark on light and light
  // on dark then count alike.
  const [dark, light] = [lightness(text), lightness(ground)].sort((a, b) => a - b) as [number, number]
  expect((light + 0.05) / (dark + 0.05)).toBeGreaterThanOrEqual(4.5)
})
