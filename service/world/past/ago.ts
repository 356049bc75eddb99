/** How long ago something was is told in minutes here. */
export const HOUR = 60
export const DAY = 24 * HOUR
