/** Not needed in browsers, which leave drags to the page. */
export const DragArea = () => null
