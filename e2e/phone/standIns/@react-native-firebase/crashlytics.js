/**
 * Accepts crash reports and drops them; even `crash` simply returns.
 */
export const getCrashlytics = () => ({})
export async function setAttribute() {}
export async function setUserId() {}
export function recordError() {}
export function log() {}
export function crash() {}
