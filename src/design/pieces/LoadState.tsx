import type { ReactNode } from 'react'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Notice } from '../kit/Notice'
import { SkeletonWhen } from '../skeleton/SkeletonWhen'
import { LoadingSpinner } from './LoadingSpinner'

type LoadProgress = Pick<LoadResult<unknown>, 'error' | 'loading' | 'reload'> &
  Partial<Pick<LoadResult<unknown>, 'status'>>

interface LoadStateProps {
  state: LoadProgress | readonly LoadProgress[]
  /** Shown instead of the spinner, after a short delay. Null and false show nothing. */
  skeleton?: ReactNode
  /** True when no content is below the skeleton. No space is then reserved before the skeleton shows. */
  last?: boolean
}

/**
 * Shows the progress or failure of the requests that a screen waits for. While they load, `skeleton` replaces
 * the spinner; null and false show nothing.
 */
export function LoadState({ state, skeleton, last }: LoadStateProps) {
  const { locale } = useVorda()
  const loads = [state].flat()
  const failedLoads = loads.filter(load => load.error)
  const isLoading = loads.some(load => load.loading)
  // True when all failed requests returned 404. A retry would fail again, so no retry button is shown.
  const areAllMissing = failedLoads.every(load => load.status === 404)

  if (failedLoads.length) {
    return (
      <Notice
        kind="error"
        testID="load-error"
        title={message(locale, 'loadState.couldNotLoad')}
        onRetry={areAllMissing ? undefined : () => failedLoads.forEach(load => void load.reload())}
      >
        {failedLoads[0]?.error}
      </Notice>
    )
  }
  if (skeleton === undefined) return isLoading ? <LoadingSpinner /> : null
  return (
    <SkeletonWhen when={isLoading && Boolean(skeleton)} last={last}>
      {skeleton}
    </SkeletonWhen>
  )
}
