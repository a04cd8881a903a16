/** Does nothing in browsers, because only Android apps need this view. */
export const DragArea = () => null
