import { useRef, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { tapGuard } from '@/platform/tapGuard'
import { rememberPage } from '../navigation/rememberPage'

export interface UseActionResult {
  busy: boolean
  /** The message of the last failure, until the next run. */
  error: string | null
  /** The error that the last task threw, or null. */
  failure: unknown
  /**
   * Runs a task unless another one is running. Returns the task's result, or null if the task failed or did
   * not run. Never rejects. After a success, calls `ifStillHere` if the viewer is still on the page,
   * otherwise `ifMovedOn`. Open pages, sheets and other apps only in `ifStillHere`.
   */
  run<Result>(
    task: () => Promise<Result>,
    ifStillHere?: (result: Result) => void,
    ifMovedOn?: (result: Result) => void,
  ): Promise<Result | null>
  /** Clears the last failure, such as when a form is opened again. */
  clearFailure(): void
}

type Outcome<Result> = { result: Result } | { reason: unknown }

async function settleTask<Result>(task: () => Promise<Result>): Promise<Outcome<Result>> {
  try {
    return { result: await task() }
  } catch (reason) {
    return { reason }
  }
}

/** Runs what a button starts, one task at a time, and reports its progress and failure. */
export function useAction(locale?: UiLocale): UseActionResult {
  const { locale: viewerLocale } = useVorda()
  // A ref, because a second tap may come before `busy` is rendered.
  const isRunning = useRef(false)
  const [busy, setBusy] = useState(false)
  const [failure, setFailure] = useState<{ reason: unknown } | null>(null)

  const run: UseActionResult['run'] = async (task, ifStillHere, ifMovedOn) => {
    if (isRunning.current) return null
    isRunning.current = true
    setBusy(true)
    setFailure(null)
    const runIfStillHere = rememberPage()
    const outcome = await settleTask(task)
    isRunning.current = false
    // The button may now disappear, so a second tap must not press what takes its place.
    tapGuard.taskEnded()
    setBusy(false)
    if ('reason' in outcome) {
      setFailure(outcome)
      return null
    }
    const { result } = outcome
    runIfStillHere(ifStillHere && (() => ifStillHere(result)), ifMovedOn && (() => ifMovedOn(result)))
    return result
  }
  return {
    busy,
    error: failure && errorMessage(failure.reason, locale ?? viewerLocale),
    failure: failure?.reason ?? null,
    run,
    clearFailure: () => setFailure(null),
  }
}
