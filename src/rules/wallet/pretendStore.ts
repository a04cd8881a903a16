/**
 * `localStorage` key for the country of the browser's fake store, a two-letter code. The local service's page
 * sets it.
 */
export const PRETEND_STOREFRONT_KEY = 'vorda-pretend-storefront'
