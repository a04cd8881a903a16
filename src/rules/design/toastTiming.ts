/** How long a toast with an Undo button stays open. */
export const TOAST_UNDO_OPEN_MS = 6000
/** How long the toast stays open after the undo has succeeded. */
export const TOAST_SETTLED_MS = 3000

const MS_PER_CHARACTER = 70

/** How long a toast without an Undo button stays open. A longer text gets more time. */
export const toastOpenMs = (text: string): number =>
  Math.min(Math.max(text.length * MS_PER_CHARACTER, 4000), 9000)
