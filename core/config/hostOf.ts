/** The host of a web address, exactly as it stands between the scheme and the path. Whoever is named before an "@" is part of it. */
export const hostOf = (address = '') => /^https?:\/\/([^/?#]*)/i.exec(address)?.[1]?.toLowerCase()
