/** Browsers leave drags to the page. */
export const DragArea = () => null
