/**
 * Holds the picture's colours; `DUSK` ends the sky and starts the sea.
 */
export const NIGHT = '#0E1D23'
export const DUSK = '#3A6A69'
export const WALL = '#13252B'
export const LAMP = '#F0C878'
