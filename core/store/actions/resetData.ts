/** Clears the slice of a request by a success without data, for requests that have no clearing action of their own. */
export const resetData = <Base extends string>(base: Base) => ({type: `${base}_SUCCESS`, data: null}) as const
