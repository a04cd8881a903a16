/** A toast that offers Undo, and one whose undo went through. */
export const TOAST_UNDO_OPEN_MS = 6000
export const TOAST_SETTLED_MS = 3000

const MS_PER_CHARACTER = 70

/** Long enough to read the text of any other toast. */
export const toastOpenMs = (text: string): number =>
  Math.min(Math.max(text.length * MS_PER_CHARACTER, 4000), 9000)
