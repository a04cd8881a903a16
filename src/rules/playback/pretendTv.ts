/**
 * Key in the browser's storage. The local service's page sets it to "near" to simulate a TV that the app can
 * cast to.
 */
export const PRETEND_TV_KEY = 'vorda-pretend-tv'
