/** The route parameter that marks a page opened out of a card, and its only value. */
export const ZOOM_PARAM = 'zoom'
export const ZOOM_VALUE = 'poster'
