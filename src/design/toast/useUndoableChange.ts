import type { UndoToastTexts } from '@/rules/design/undoNoticeCopy'
import { useToast } from './useToast'

interface Change {
  /** Called with true to show the state after the change, and with false to show the state before it. */
  show: (changed: boolean) => void
  /**
   * Sends the change to the service, or its reversal if `changed` is false. If it rejects, the change is
   * reverted. If it resolves to false, because the service has not applied the change, `send` must have shown
   * the actual state itself. The toast with Undo is then not shown.
   */
  send: (changed: boolean) => Promise<unknown>
  /** Texts of the toast with Undo. Without them, no toast is shown. */
  notice?: UndoToastTexts | null
}

/** Returns a function that shows a change at once, reverts it when it fails, and can offer to undo it. */
export function useUndoableChange() {
  const toast = useToast()
  return async ({ show, send, notice }: Change): Promise<boolean> => {
    async function apply(changed: boolean) {
      show(changed)
      try {
        // False means that the service has not applied the change, and `send` has shown the actual state.
        return (await send(changed)) !== false
      } catch (failure) {
        show(!changed)
        throw failure
      }
    }
    async function undo() {
      // Rejects, so that the toast doesn't say that the change was undone.
      if (!(await apply(false))) throw new Error('The service has not undone the change.')
    }
    const isApplied = await apply(true)
    if (isApplied && notice) toast({ ...notice, undo })
    return isApplied
  }
}
