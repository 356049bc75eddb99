import type {FontFace} from '#/app/config/theme'

export type FontFamily = 'workSans' | 'semiCondensed' | 'geometric' | 'serif' | 'montserrat'

interface StandIn {
  family: FontFamily
  weight: number
}

/**
 * The theme names commercial fonts. Free fonts of the same width replace them, so that the layouts keep their sizes.
 * Every file makes the app larger, so a font that no screen uses shares the file of a similar one.
 */
export const standIns: Record<FontFace, StandIn> = {
  'WorkSans-Regular': {family: 'workSans', weight: 400},
  'WorkSans-Medium': {family: 'workSans', weight: 500},
  'WorkSans-SemiBold': {family: 'workSans', weight: 600},
  'WorkSans-Bold': {family: 'workSans', weight: 700},
  'WorkSans-Light': {family: 'workSans', weight: 400},
  'WorkSans-Italic': {family: 'workSans', weight: 400},
  'WorkSans-LightItalic': {family: 'workSans', weight: 400},
  'WorkSans-ExtraLightItalic': {family: 'workSans', weight: 400},
  'WorkSans-MediumItalic': {family: 'workSans', weight: 500},

  'AvenirNextCondensed-Regular': {family: 'semiCondensed', weight: 400},
  'AvenirNextCondensed-UltraLight': {family: 'semiCondensed', weight: 400},
  'AvenirNextCondensed-Medium': {family: 'semiCondensed', weight: 500},
  'AvenirNextCondensed-DemiBold': {family: 'semiCondensed', weight: 600},
  'AvenirNextCondensed-Bold': {family: 'semiCondensed', weight: 600},

  'AvertaDemo-Regular': {family: 'geometric', weight: 400},
  'Averta-Bold': {family: 'geometric', weight: 700},

  'RecifeDisplay-Light': {family: 'serif', weight: 600},
  'RecifeDisplay-Regular': {family: 'serif', weight: 600},
  'RecifeDisplay-SemiBold': {family: 'serif', weight: 600},
  'RecifeDisplay-Bold': {family: 'serif', weight: 700},

  'Montserrat-Light': {family: 'montserrat', weight: 500},
  'Montserrat-Regular': {family: 'montserrat', weight: 500},
  'Montserrat-Medium': {family: 'montserrat', weight: 500},
  'Montserrat-SemiBold': {family: 'montserrat', weight: 600},
  'Montserrat-Bold': {family: 'montserrat', weight: 600},

  'SFProText-Regular': {family: 'workSans', weight: 400},
  'National-Regular': {family: 'workSans', weight: 400},
  'Roboto-Regular': {family: 'workSans', weight: 400},
}

/** The fonts of the welcome screen. `scripts/preload.ts` preloads their files in the page. */
export const firstFaces: FontFace[] = [
  'WorkSans-Regular',
  'WorkSans-Medium',
  'WorkSans-SemiBold',
  'RecifeDisplay-SemiBold',
]

export const otherFaces = (Object.keys(standIns) as FontFace[]).filter(face => !firstFaces.includes(face))
