/*
 * Leads from each font name of the theme to a bundled font file in two steps: standIns gives a
 * family and a weight, and the family gives the file for that weight. The families are plain
 * objects that standIns refers to directly, so several names can share one file. The Record over
 * FontFace makes the compiler demand an entry for each name in the theme. The weight in an entry
 * must also be a key of its family, or the lookup yields undefined.
 */
import {BarlowSemiCondensed_400Regular} from '@expo-google-fonts/barlow-semi-condensed/400Regular'
import {BarlowSemiCondensed_500Medium} from '@expo-google-fonts/barlow-semi-condensed/500Medium'
import {BarlowSemiCondensed_600SemiBold} from '@expo-google-fonts/barlow-semi-condensed/600SemiBold'
import {Figtree_400Regular} from '@expo-google-fonts/figtree/400Regular'
import {Figtree_700Bold} from '@expo-google-fonts/figtree/700Bold'
import {Lora_600SemiBold} from '@expo-google-fonts/lora/600SemiBold'
import {Lora_700Bold} from '@expo-google-fonts/lora/700Bold'
import {Montserrat_500Medium} from '@expo-google-fonts/montserrat/500Medium'
import {Montserrat_600SemiBold} from '@expo-google-fonts/montserrat/600SemiBold'
import {WorkSans_400Regular} from '@expo-google-fonts/work-sans/400Regular'
import {WorkSans_500Medium} from '@expo-google-fonts/work-sans/500Medium'
import {WorkSans_600SemiBold} from '@expo-google-fonts/work-sans/600SemiBold'
import {WorkSans_700Bold} from '@expo-google-fonts/work-sans/700Bold'
import type {FontFace} from './theme'

/** The files of a family by weight. */
export type Family = Record<number, number>

/**
 * Also serves the SFProText, National and Roboto names. It has no italic or light files, so
 * "WorkSans-LightItalic" gets the upright 400 file and "WorkSans-MediumItalic" the upright 500
 * file.
 */
const workSans: Family = {
  400: WorkSans_400Regular,
  500: WorkSans_500Medium,
  600: WorkSans_600SemiBold,
  700: WorkSans_700Bold,
}
/**
 * The heaviest file is 600, so DemiBold and Bold look the same. Asking for 700 here would find
 * nothing.
 */
const semiCondensed: Family = {
  400: BarlowSemiCondensed_400Regular,
  500: BarlowSemiCondensed_500Medium,
  600: BarlowSemiCondensed_600SemiBold,
}
/**
 * Each of its two names has a file to itself, so neither weight can be dropped without changing
 * standIns.
 */
const geometric: Family = {400: Figtree_400Regular, 700: Figtree_700Bold}
/**
 * Starts at 600, so the Light, Regular and SemiBold names share that file and only Bold gets 700.
 */
const serif: Family = {600: Lora_600SemiBold, 700: Lora_700Bold}
/**
 * Light, Regular and Medium share the 500 file; SemiBold and Bold share the 600 file.
 */
const montserrat: Family = {500: Montserrat_500Medium, 600: Montserrat_600SemiBold}

/**
 * The theme names faces that must be bought. Free ones of the same width stand for them, so that the layouts keep their
 * measures. Every file makes the app larger: a face that no screen uses shares the file of its neighbour.
 */
export const standIns: Record<FontFace, {family: Family; weight: number}> = {
  'WorkSans-Regular': {family: workSans, weight: 400},
  'WorkSans-Medium': {family: workSans, weight: 500},
  'WorkSans-SemiBold': {family: workSans, weight: 600},
  'WorkSans-Bold': {family: workSans, weight: 700},
  'WorkSans-Light': {family: workSans, weight: 400},
  'WorkSans-Italic': {family: workSans, weight: 400},
  'WorkSans-LightItalic': {family: workSans, weight: 400},
  'WorkSans-ExtraLightItalic': {family: workSans, weight: 400},
  'WorkSans-MediumItalic': {family: workSans, weight: 500},

  'AvenirNextCondensed-Regular': {family: semiCondensed, weight: 400},
  'AvenirNextCondensed-UltraLight': {family: semiCondensed, weight: 400},
  'AvenirNextCondensed-Medium': {family: semiCondensed, weight: 500},
  'AvenirNextCondensed-DemiBold': {family: semiCondensed, weight: 600},
  'AvenirNextCondensed-Bold': {family: semiCondensed, weight: 600},

  'AvertaDemo-Regular': {family: geometric, weight: 400},
  'Averta-Bold': {family: geometric, weight: 700},

  'RecifeDisplay-Light': {family: serif, weight: 600},
  'RecifeDisplay-Regular': {family: serif, weight: 600},
  'RecifeDisplay-SemiBold': {family: serif, weight: 600},
  'RecifeDisplay-Bold': {family: serif, weight: 700},

  'Montserrat-Light': {family: montserrat, weight: 500},
  'Montserrat-Regular': {family: montserrat, weight: 500},
  'Montserrat-Medium': {family: montserrat, weight: 500},
  'Montserrat-SemiBold': {family: montserrat, weight: 600},
  'Montserrat-Bold': {family: montserrat, weight: 600},

  'SFProText-Regular': {family: workSans, weight: 400},
  'National-Regular': {family: workSans, weight: 400},
  'Roboto-Regular': {family: workSans, weight: 400},
}
