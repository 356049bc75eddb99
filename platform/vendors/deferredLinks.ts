import {listeners} from '../listeners'

/** The link that a member had opened before installing the app. The attribution kit learns of it at the first start. */
export const deferredLinks = listeners<[url: string]>()
