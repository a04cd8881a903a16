import type { DialogButton, Dialogs } from './types'

export const asked: { title: string; message: string; buttons: readonly DialogButton[] }[] = []
const answers: (number | null)[] = []

/** Says which button the next dialogs are answered with, in order. */
export const answerDialogs = (...next: (number | null)[]) => void answers.push(...next)

export const dialogs: Dialogs = {
  ask: async (title, message, buttons) => {
    asked.push({ title, message, buttons })
    return answers.shift() ?? null
  },
}
