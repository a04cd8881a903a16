/** The room between what is being edited and the keyboard. */
export const KEYBOARD_GAP = 48

const TOP_GAP = 16

/**
 * Where a page scrolls so that a view's bottom edge clears the keyboard, or null when it stays.
 * Both edges are places on the screen.
 */
export function offsetAboveKeyboard(offset: number, bottom: number, keyboardTop: number): number | null {
  const overlap = bottom - (keyboardTop - KEYBOARD_GAP)
  return overlap > 1 ? Math.max(0, offset + overlap) : null
}

/** Where a page scrolls to show a field above its visible part, or null when the field is not up there. */
export const offsetOfField = (offset: number, top: number): number | null =>
  top < offset + TOP_GAP ? Math.max(0, top - TOP_GAP) : null
