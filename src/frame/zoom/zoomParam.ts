/** The route parameter of a page that opens with an animation out of a card, and its only value. */
export const ZOOM_PARAM = 'zoom'
export const ZOOM_VALUE = 'poster'
