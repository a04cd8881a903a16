type Draw = (shown: boolean) => void

let drawCurtain: Draw | null = null

/** Registers the component that draws the curtain. Returns the function that removes it. */
export function registerScreenCurtain(draw: Draw) {
  drawCurtain = draw
  return () => {
    if (drawCurtain === draw) drawCurtain = null
  }
}

/**
 * Covers the whole screen in black, or uncovers it, to hide a change that would look broken. So far, no page
 * covers the screen; the players only make sure that it is uncovered.
 */
export const screenCurtain = (shown: boolean) => drawCurtain?.(shown)
