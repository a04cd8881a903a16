/** How the local service's own page sets the country of the pretend store in this browser: a code of two letters. */
export const PRETEND_STOREFRONT_KEY = 'vorda-pretend-storefront'
