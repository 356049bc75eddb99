/**
 * Renders the web view as a plain host element, so no page is loaded.
 */
export const WebView = 'WebView'
