import { useState } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { applyOptimistic, undoOptimistic, type Optimistic } from '@/client/load/optimistic'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useAction } from './useAction'

interface WriteOptions<Variables> {
  /** Shows the change before the service has taken it; a failure takes it back. */
  optimistic?: Optimistic<Variables>
  onError?: (sentence: string) => void
}

/** An action that writes one thing, such as a like. */
export function useWrite<Variables, Result>(
  write: (variables: Variables) => Promise<Result>,
  { optimistic, onError }: WriteOptions<Variables> = {},
) {
  const { viewer, locale } = useVorda()
  const { run } = useAction()
  /** Several may be under way: `send` waits for no other. */
  const [writes, setWrites] = useState(0)
  const [failure, setFailure] = useState<unknown>(null)

  /** Writes in any case and passes a failure on. */
  async function send(variables: Variables): Promise<Result> {
    setWrites(count => count + 1)
    setFailure(null)
    const undo = await applyOptimistic(loadClient, optimistic, variables, viewer?.id ?? null, locale)
    return write(variables)
      .catch((reason: unknown) => {
        undoOptimistic(loadClient, undo)
        setFailure(reason)
        onError?.(errorMessage(reason, locale))
        throw reason
      })
      .finally(() => setWrites(count => count - 1))
  }
  return {
    /** One write at a time: a second tap does nothing. Never fails. */
    run: (variables: Variables) => run(() => send(variables)),
    send,
    busy: writes > 0,
    error: failure === null ? null : errorMessage(failure, locale),
    reset: () => setFailure(null),
  }
}
