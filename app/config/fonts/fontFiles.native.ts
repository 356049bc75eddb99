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
import type {FontFamily} from './fontFaces'

/** The files of each family by weight. */
export const fontFiles: Record<FontFamily, Record<number, number>> = {
  workSans: {
    400: WorkSans_400Regular,
    500: WorkSans_500Medium,
    600: WorkSans_600SemiBold,
    700: WorkSans_700Bold,
  },
  semiCondensed: {
    400: BarlowSemiCondensed_400Regular,
    500: BarlowSemiCondensed_500Medium,
    600: BarlowSemiCondensed_600SemiBold,
  },
  geometric: {400: Figtree_400Regular, 700: Figtree_700Bold},
  serif: {600: Lora_600SemiBold, 700: Lora_700Bold},
  montserrat: {500: Montserrat_500Medium, 600: Montserrat_600SemiBold},
}
