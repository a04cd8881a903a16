import { useMutation } from '@tanstack/react-query'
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

/** An action that writes one thing, such as a like. `write` gets the id of the viewer who asked for it. */
export function useWrite<Variables, Result>(
  write: (variables: Variables, actor: string | null) => Promise<Result>,
  { optimistic, onError }: WriteOptions<Variables> = {},
) {
  const { viewer, locale } = useVorda()
  const actor = viewer?.id ?? null
  const { run } = useAction()
  const { mutateAsync, isPending, error, reset } = useMutation(
    {
      retry: false,
      /** A write without a connection fails now; it must not happen by itself later. */
      networkMode: 'always',
      mutationFn: (variables: Variables) => write(variables, actor),
      onMutate: variables => applyOptimistic(loadClient, optimistic, variables, actor, locale),
      onError: (failure, _variables, undo) => {
        undoOptimistic(loadClient, undo)
        onError?.(errorMessage(failure, locale))
      },
    },
    loadClient,
  )
  return {
    /** One write at a time: a second tap does nothing. Never fails. */
    run: (variables: Variables) => run(() => mutateAsync(variables)),
    /** Writes in any case and passes a failure on. */
    send: (variables: Variables) => mutateAsync(variables),
    busy: isPending,
    error: error && errorMessage(error, locale),
    reset,
  }
}
