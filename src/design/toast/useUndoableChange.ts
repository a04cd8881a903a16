import type { UndoToastTexts } from '@/rules/design/undoNoticeCopy'
import { useToast } from './useToast'

interface Change {
  /** Called with true to show the state after the change, and with false to show the state before it. */
  show: (changed: boolean) => void
  /**
   * Sends the change to the service, or its reversal if `changed` is false. Resolves to false if the service
   * has not applied it; the toast with Undo is then not shown. Rejects if the request failed.
   */
  send: (changed: boolean) => Promise<unknown>
  /** Texts of the toast with Undo. Without them, no toast is shown. */
  notice?: UndoToastTexts | null
}

/** Returns a function that shows a change at once, reverts it when it fails, and can offer to undo it. */
export function useUndoableChange() {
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
