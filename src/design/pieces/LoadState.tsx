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

/** Shows the progress or failure of the requests that a screen waits for. */
export function LoadState({ state, skeleton, last }: LoadStateProps) {
  const { locale } = useVorda()
  const loads = [state].flat()
  const failed = loads.filter(load => load.error)
  const loading = loads.some(load => load.loading)
  /** True when all failed requests returned 404. A retry would fail again, so no retry button is shown. */
  const missing = failed.every(load => load.status === 404)

  if (failed.length) {
    return (
      <Notice
        kind="error"
        testID="load-error"
        title={message(locale, 'loadState.couldNotLoad')}
        onRetry={missing ? undefined : () => failed.forEach(load => void load.reload())}
      >
        {failed[0]?.error}
      </Notice>
    )
  }
  if (skeleton === undefined) return loading ? <LoadingSpinner /> : null
  return (
    <SkeletonWhen when={loading && Boolean(skeleton)} last={last}>
      {skeleton}
    </SkeletonWhen>
  )
}
