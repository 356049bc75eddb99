/**
 * Reports a French phone in the Paris time zone, with a single locale and calendar.
 */
export const getLocales = () => [{languageCode: 'fr', languageTag: 'fr-FR', regionCode: 'FR'}]
export const getCalendars = () => [{timeZone: 'Europe/Paris'}]
