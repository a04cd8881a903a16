import type { ReactNode } from 'react'
import type { Load } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Notice } from '../kit/Notice'
import { SkeletonWhen } from '../skeleton/SkeletonWhen'
import { LoadingSpinner } from './LoadingSpinner'

type LoadProgress = Pick<Load<unknown>, 'error' | 'loading' | 'reload'> &
  Partial<Pick<Load<unknown>, 'status'>>

interface LoadStateProps {
  state: LoadProgress | readonly LoadProgress[]
  /** Shows in place of the spinner once the wait lasts; null and false show nothing. */
  skeleton?: ReactNode
  /** Nothing follows the skeleton, so it is drawn no earlier than it shows. */
  last?: boolean
}

/** What a screen shows of its loads while their data is missing. */
export function LoadState({ state, skeleton, last }: LoadStateProps) {
  const { locale } = useVorda()
  const loads = [state].flat()
  const failed = loads.filter(load => load.error)
  const loading = loads.some(load => load.loading)
  /** What does not exist will not exist at a second attempt either. */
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
