/** In this folder, times are given in minutes before the start of the service. */
export const HOUR = 60
export const DAY = 24 * HOUR
