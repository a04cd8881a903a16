import type { UndoNotice } from '@/rules/design/undoNoticeCopy'
import { useToast } from './useToast'

interface Change {
  /** Draws what holds after the change, or, for false, before it. */
  show: (changed: boolean) => void
  /** Asks the service for it and tells whether it agreed. Fails when nothing was taken. */
  send: (changed: boolean) => Promise<boolean>
  /** Null offers no Undo. */
  notice: UndoNotice | null
}

/** Gives a function that changes something at once, offers to undo it, and puts back what failed. */
export function useUndoable() {
  const toast = useToast()
  return async ({ show, send, notice }: Change): Promise<boolean> => {
    async function turn(changed: boolean) {
      show(changed)
      try {
        return await send(changed)
      } catch (failure) {
        show(!changed)
        throw failure
      }
    }
    const agreed = await turn(true)
    if (agreed && notice) toast({ ...notice, undo: () => turn(false) })
    return agreed
  }
}
