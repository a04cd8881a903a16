type Draw = (shown: boolean) => void

let current: Draw | null = null

/** Registers the component that draws the curtain. Returns the function that removes it. */
export function registerScreenCurtain(draw: Draw) {
  current = draw
  return () => {
    if (current === draw) current = null
  }
}

/** Covers the whole screen in black, or uncovers it, to hide a change that would look broken. */
export const screenCurtain = (shown: boolean) => current?.(shown)
