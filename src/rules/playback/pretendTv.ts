/** How the local service's own page puts a TV into the room of the app in this browser: "near" while there is one. */
export const PRETEND_TV_KEY = 'vorda-pretend-tv'
