import {device} from '#/platform/device'

/**
 * The blur depends on the size of the photo's file, which differs between a picked photo, one that awaits moderation,
 * and a stored one.
 */
type PhotoKind = 'picked' | 'pending' | 'stored'

const RADII = {
  tile: {ios: {picked: 260, pending: 36, stored: 18}, android: {picked: 18, pending: 42, stored: 12}},
  comparison: {ios: {picked: 260, pending: 38, stored: 18}, android: {picked: 28, pending: 40, stored: 60}},
}

/** A browser blurs the photo at its drawn size, not the file. With the phones' radii nothing would be recognisable. */
const IN_BROWSER = 8

export const blurRadiusOf = (place: keyof typeof RADII, kind: PhotoKind) =>
  device.native ? RADII[place][device.os][kind] : IN_BROWSER
