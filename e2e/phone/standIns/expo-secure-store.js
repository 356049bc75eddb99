/**
 * Keeps the secrets in a map in memory; a missing key reads as null, not undefined.
 */
const secrets = new Map()

export const getItemAsync = async key => secrets.get(key) ?? null
export const setItemAsync = async (key, text) => void secrets.set(key, text)
export const deleteItemAsync = async key => void secrets.delete(key)
