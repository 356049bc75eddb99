import {device} from '#/platform/device'

/** How much a photo must be blurred depends on how large its file is: as picked, awaiting moderation, or as served. */
type PhotoKind = 'picked' | 'pending' | 'stored'

const RADII = {
  tile: {ios: {picked: 260, pending: 36, stored: 18}, android: {picked: 18, pending: 42, stored: 12}},
  comparison: {ios: {picked: 260, pending: 38, stored: 18}, android: {picked: 28, pending: 40, stored: 60}},
}

/** A browser blurs what it draws, not the file: the phones' radii would leave nothing to see. */
const IN_BROWSER = 8

export const blurRadiusOf = (place: keyof typeof RADII, kind: PhotoKind) =>
  device.native ? RADII[place][device.os][kind] : IN_BROWSER
