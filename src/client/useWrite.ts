import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { errorMessage } from '@/copy/errorMessage'
import { loadClient } from './load/loadClient'
import { applyOptimistic, undoOptimistic, type Optimistic } from './load/optimistic'
import { useVorda } from './useVorda'

interface WriteOptions<Variables> {
  /** Shows the change before the service has taken it; a failure takes it back. */
  optimistic?: Optimistic<Variables>
  onError?: (sentence: string) => void
}

/** Lets one task run at a time. Gives null for a task that was turned away or failed. */
function createSingleFlight() {
  let busy = false
  return async <Result>(task: () => Promise<Result>): Promise<Result | null> => {
    if (busy) return null
    busy = true
    try {
      return await task()
    } catch {
      return null // the hook's own `error` tells of it
    } finally {
      busy = false
    }
  }
}

/** A small write of one control, such as a like. `write` gets the id of the viewer who asked for it. */
export function useWrite<Variables, Result>(
  write: (variables: Variables, actor: string | null) => Promise<Result>,
  { optimistic, onError }: WriteOptions<Variables> = {},
) {
  const { viewer, locale } = useVorda()
  const actor = viewer?.id ?? null
  const [oneAtATime] = useState(createSingleFlight)
  const { mutateAsync, isPending, error, reset } = useMutation(
    {
      retry: false,
      /** A write without a connection fails now; it must not happen by itself later. */
      networkMode: 'always',
      mutationFn: (variables: Variables) => write(variables, actor),
      onMutate: variables => applyOptimistic(loadClient, optimistic, variables, actor, locale),
      onError: (failure, _variables, undo) => {
        undoOptimistic(loadClient, undo, failure)
        onError?.(errorMessage(failure, locale))
      },
    },
    loadClient,
  )
  return {
    /** One write at a time: a second tap does nothing. Never fails. */
    run: (variables: Variables) => oneAtATime(() => mutateAsync(variables)),
    /** Writes in any case and passes a failure on. */
    send: (variables: Variables) => mutateAsync(variables),
    busy: isPending,
    error: error && errorMessage(error, locale),
    reset,
  }
}
