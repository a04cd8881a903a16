/**
 * Storage key with which the local service's page simulates a TV for the app in this browser. The value is
 * "near" while there is one.
 */
export const PRETEND_TV_KEY = 'vorda-pretend-tv'
