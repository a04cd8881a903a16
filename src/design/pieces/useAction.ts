import { useRef, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { tapGuard } from '@/platform/tapGuard'
import { rememberPage } from '../navigation/rememberPage'

export interface Action {
  busy: boolean
  /** The sentence of the last failure, until the next run. */
  error: string | null
  /** What the task failed with; null where it did not. */
  failure: unknown
  /**
   * Never fails, and gives what the task gave, or null. A task that comes while another runs is dropped.
   * Whatever leads on from its result, to a page, a sheet or out of the app, is `ifStillHere`: it runs only for a
   * viewer who is still where they pressed. `ifMovedOn` tells the others what they need to know.
   */
  run<Result>(
    task: () => Promise<Result>,
    ifStillHere?: (result: Result) => void,
    ifMovedOn?: (result: Result) => void,
  ): Promise<Result | null>
  /** Where a form opens anew, the last failure is of no interest. */
  forgetFailure(): void
}

type Ending<Result> = { result: Result } | { reason: unknown }

async function endingOf<Result>(task: () => Promise<Result>): Promise<Ending<Result>> {
  try {
    return { result: await task() }
  } catch (reason) {
    return { reason }
  }
}

/** One task at a time, such as what a button sends. */
export function useAction(locale?: UiLocale): Action {
  const { locale: own } = useVorda()
  /** A second tap may come before the first has been drawn. */
  const running = useRef(false)
  const [busy, setBusy] = useState(false)
  const [failure, setFailure] = useState<{ reason: unknown } | null>(null)

  const run: Action['run'] = async (task, ifStillHere, ifMovedOn) => {
    if (running.current) return null
    running.current = true
    setBusy(true)
    setFailure(null)
    const runIfStillHere = rememberPage()
    const ending = await endingOf(task)
    running.current = false
    tapGuard.answered()
    setBusy(false)
    if ('reason' in ending) {
      setFailure(ending)
      return null
    }
    const { result } = ending
    runIfStillHere(ifStillHere && (() => ifStillHere(result)), ifMovedOn && (() => ifMovedOn(result)))
    return result
  }
  return {
    busy,
    error: failure && errorMessage(failure.reason, locale ?? own),
    failure: failure?.reason ?? null,
    run,
    forgetFailure: () => setFailure(null),
  }
}
