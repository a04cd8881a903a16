/** Minimum space between the edited field and the keyboard, in points. */
export const KEYBOARD_GAP = 48

const TOP_GAP = 16

/**
 * Returns the scroll offset at which a view's bottom edge is above the keyboard, or null if it already is.
 * `bottom` and `keyboardTop` are screen coordinates.
 */
export function offsetAboveKeyboard(offset: number, bottom: number, keyboardTop: number): number | null {
  const overlap = bottom - (keyboardTop - KEYBOARD_GAP)
  return overlap > 1 ? Math.max(0, offset + overlap) : null
}

/**
 * Returns the scroll offset at which a field is visible again, or null if the page isn't scrolled past it.
 * `top` is the field's distance from the top of the content.
 */
export const offsetToShowField = (offset: number, top: number): number | null =>
  top < offset + TOP_GAP ? Math.max(0, top - TOP_GAP) : null
