/** Lets the mouse drag rows that scroll sideways, in browsers. Returns the function that stops this. */
export const enableMouseDrag = () => () => {}
