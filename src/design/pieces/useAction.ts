import { useRef, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'

type Task = () => Promise<unknown>

export interface Action {
  busy: boolean
  /** The sentence of the last failure, until the next run. */
  error: string | null
  /** What the task failed with; null where it did not. */
  failure: unknown
  /** Never fails. A task that comes while another runs is dropped. */
  run(task: Task): Promise<void>
  /** Where a form opens anew, the last failure is of no interest. */
  forgetFailure(): void
}

async function failureOf(task: Task): Promise<{ reason: unknown } | null> {
  try {
    await task()
    return null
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

  async function run(task: Task) {
    if (running.current) return
    running.current = true
    setBusy(true)
    setFailure(null)
    const failed = await failureOf(task)
    running.current = false
    setBusy(false)
    setFailure(failed)
  }
  return {
    busy,
    error: failure && errorMessage(failure.reason, locale ?? own),
    failure: failure?.reason ?? null,
    run,
    forgetFailure: () => setFailure(null),
  }
}
