import { useState } from 'react'
import { loadClient } from '@/client/load/loadClient'
import { applyOptimistic, undoOptimistic, type OptimisticUpdater } from '@/client/load/optimistic'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useAction } from './useAction'

interface WriteOptions<Variables> {
  /** Shows the change before the service has confirmed it. A failure undoes it. */
  optimistic?: OptimisticUpdater<Variables>
  onError?: (sentence: string) => void
}

/** Sends one change, such as a like, and can show it before the service has confirmed it. */
export function useWrite<Variables, Result>(
  write: (variables: Variables) => Promise<Result>,
  { optimistic, onError }: WriteOptions<Variables> = {},
) {
  const { viewer, locale } = useVorda()
  const { run: runAction } = useAction()
  // Number of writes in progress. There can be several, because `send` does not wait for earlier writes.
  const [writes, setWrites] = useState(0)
  const [failure, setFailure] = useState<unknown>(null)

  /** Shows the change, then writes it. If that fails, the change is undone. */
  async function showAndWrite(variables: Variables): Promise<Result> {
    const undo = await applyOptimistic(loadClient, optimistic, variables, viewer?.id ?? null, locale)
    try {
      return await write(variables)
    } catch (reason) {
      undoOptimistic(loadClient, undo)
      throw reason
    }
  }

  /** Writes even while another write is in progress. Rejects when it fails. */
  async function send(variables: Variables): Promise<Result> {
    setWrites(count => count + 1)
    setFailure(null)
    return showAndWrite(variables)
      .catch((reason: unknown) => {
        setFailure(reason)
        onError?.(errorMessage(reason, locale))
        throw reason
      })
      .finally(() => setWrites(count => count - 1))
  }
  return {
    /** Writes unless an earlier `run` is in progress. Never rejects. */
    run: (variables: Variables) => runAction(() => send(variables)),
    send,
    busy: writes > 0,
    error: failure === null ? null : errorMessage(failure, locale),
    reset: () => setFailure(null),
  }
}
