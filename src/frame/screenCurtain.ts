type Draw = (shown: boolean) => void

let current: Draw | null = null

/** Makes this the curtain of the app until the answer is called. */
export function hangCurtain(draw: Draw) {
  current = draw
  return () => {
    if (current === draw) current = null
  }
}

/** Covers the whole screen in black, or uncovers it, while a change of it would look broken. */
export const screenCurtain = (shown: boolean) => current?.(shown)
