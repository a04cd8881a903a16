import type { UndoNotice } from '@/rules/design/undoNoticeCopy'
import { useToast } from './useToast'

interface Change {
  /** Draws what holds after the change, or, for false, before it. */
  show: (changed: boolean) => void
  /** Asks the service for it; gives false where that holds something else. Fails when nothing was taken. */
  send: (changed: boolean) => Promise<unknown>
  /** Offers Undo. */
  notice?: UndoNotice | null
}

/** Gives a function that shows a change at once, puts it back when it fails, and may offer to undo it. */
export function useUndoable() {
  const toast = useToast()
  return async ({ show, send, notice }: Change): Promise<boolean> => {
    async function turn(changed: boolean) {
      show(changed)
      try {
        return (await send(changed)) !== false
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
