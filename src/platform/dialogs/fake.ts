import type { DialogButton, Dialogs } from './types'

export const asked: { title: string; message: string; buttons: readonly DialogButton[] }[] = []
const answers: (number | null)[] = []

/**
 * Sets what the next dialogs return, in order: the index of a button, or null when the viewer closes the
 * dialog.
 */
export const answerDialogs = (...next: (number | null)[]) => void answers.push(...next)

export const dialogs: Dialogs = {
  ask: async (title, message, buttons) => {
    asked.push({ title, message, buttons })
    return answers.shift() ?? null
  },
}
