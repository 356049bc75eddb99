/** The host of a URL, including the port and any user name before an "@". */
export const hostOf = (address = '') => /^https?:\/\/([^/?#]*)/i.exec(address)?.[1]?.toLowerCase()
