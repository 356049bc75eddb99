import type {FontFamily} from './fontFaces'

/** Two files: the characters of Western languages, and the additional ones of Turkish, Polish and others. */
interface Letters {
  /**
   * Its rule comes last among those of a weight, so it wins for characters that both ranges list,
   * such as U+308. An "é" (U+E9) is found here.
   */
  latin: number
  /**
   * Fetched only when a text contains a character of its range: "ş" (U+15F) lies in U+100-2BA and
   * needs this file, while a purely French or English text usually doesn't.
   */
  latinExt: number
}

/** The files of each family by weight. They are small, since a browser loads them at the first visit. */
export const fontFiles: Record<FontFamily, Record<number, Letters>> = {
  workSans: {
    400: {
      latin: require('@fontsource/work-sans/files/work-sans-latin-400-normal.woff2'),
      latinExt: require('@fontsource/work-sans/files/work-sans-latin-ext-400-normal.woff2'),
    },
    500: {
      latin: require('@fontsource/work-sans/files/work-sans-latin-500-normal.woff2'),
      latinExt: require('@fontsource/work-sans/files/work-sans-latin-ext-500-normal.woff2'),
    },
    600: {
      latin: require('@fontsource/work-sans/files/work-sans-latin-600-normal.woff2'),
      latinExt: require('@fontsource/work-sans/files/work-sans-latin-ext-600-normal.woff2'),
    },
    700: {
      latin: require('@fontsource/work-sans/files/work-sans-latin-700-normal.woff2'),
      latinExt: require('@fontsource/work-sans/files/work-sans-latin-ext-700-normal.woff2'),
    },
  },
  semiCondensed: {
    400: {
      latin: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-400-normal.woff2'),
      latinExt: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-ext-400-normal.woff2'),
    },
    500: {
      latin: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-500-normal.woff2'),
      latinExt: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-ext-500-normal.woff2'),
    },
    600: {
      latin: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-600-normal.woff2'),
      latinExt: require('@fontsource/barlow-semi-condensed/files/barlow-semi-condensed-latin-ext-600-normal.woff2'),
    },
  },
  geometric: {
    400: {
      latin: require('@fontsource/figtree/files/figtree-latin-400-normal.woff2'),
      latinExt: require('@fontsource/figtree/files/figtree-latin-ext-400-normal.woff2'),
    },
    700: {
      latin: require('@fontsource/figtree/files/figtree-latin-700-normal.woff2'),
      latinExt: require('@fontsource/figtree/files/figtree-latin-ext-700-normal.woff2'),
    },
  },
  serif: {
    600: {
      latin: require('@fontsource/lora/files/lora-latin-600-normal.woff2'),
      latinExt: require('@fontsource/lora/files/lora-latin-ext-600-normal.woff2'),
    },
    700: {
      latin: require('@fontsource/lora/files/lora-latin-700-normal.woff2'),
      latinExt: require('@fontsource/lora/files/lora-latin-ext-700-normal.woff2'),
    },
  },
  montserrat: {
    500: {
      latin: require('@fontsource/montserrat/files/montserrat-latin-500-normal.woff2'),
      latinExt: require('@fontsource/montserrat/files/montserrat-latin-ext-500-normal.woff2'),
    },
    600: {
      latin: require('@fontsource/montserrat/files/montserrat-latin-600-normal.woff2'),
      latinExt: require('@fontsource/montserrat/files/montserrat-latin-ext-600-normal.woff2'),
    },
  },
}

/**
 * Each script has its own unicode-range in fonts.ts, so another one needs a range and a rule there
 * as well as files here.
 */
type Script = 'greek' | 'cyrillic'

/**
 * Shared by four families, so it must cover every weight that any of them has in fontFiles. The
 * geometric family, for example, has 400 and 700, and ownRules reads just those two; the 500 and
 * 600 files get no rule from it. The serif family has files of its own below, as this sans-serif
 * design would not match it. The rules for both scripts are written only if checkAppQuorisant() is
 * true.
 */
const commissioner = {
  greek: {
    400: require('@fontsource/commissioner/files/commissioner-greek-400-normal.woff2'),
    500: require('@fontsource/commissioner/files/commissioner-greek-500-normal.woff2'),
    600: require('@fontsource/commissioner/files/commissioner-greek-600-normal.woff2'),
    700: require('@fontsource/commissioner/files/commissioner-greek-700-normal.woff2'),
  },
  cyrillic: {
    400: require('@fontsource/commissioner/files/commissioner-cyrillic-400-normal.woff2'),
    500: require('@fontsource/commissioner/files/commissioner-cyrillic-500-normal.woff2'),
    600: require('@fontsource/commissioner/files/commissioner-cyrillic-600-normal.woff2'),
    700: require('@fontsource/commissioner/files/commissioner-cyrillic-700-normal.woff2'),
  },
}

/** The files of each family by weight. If a family lacks a script, a similar font replaces it. */
export const scriptFiles: Record<FontFamily, Record<Script, Record<number, number>>> = {
  workSans: commissioner,
  semiCondensed: commissioner,
  geometric: commissioner,
  montserrat: commissioner,
  serif: {
    greek: {
      600: require('@fontsource/literata/files/literata-greek-600-normal.woff2'),
      700: require('@fontsource/literata/files/literata-greek-700-normal.woff2'),
    },
    cyrillic: {
      600: require('@fontsource/lora/files/lora-cyrillic-600-normal.woff2'),
      700: require('@fontsource/lora/files/lora-cyrillic-700-normal.woff2'),
    },
  },
}
