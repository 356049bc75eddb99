/**
 * Acts as a remote config that has no values to activate.
 */
export const getRemoteConfig = () => ({settings: {}})
export const fetchAndActivate = async () => false
export const getAll = () => ({})
