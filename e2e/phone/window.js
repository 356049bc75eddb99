/**
 * The phone's window. `shows` is what lies over the app: one of its dialogs, or something of the system or a vendor.
 *
 * @type {{shows?: unknown}}
 */
export const phoneWindow = {}
