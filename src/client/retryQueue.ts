import { runLater } from '@/rules/runLater'
import { isUnanswered } from './http/ClientError'

const FIRST_PAUSE_MS = 2000
const LONGEST_PAUSE_MS = 60_000

type Task = () => Promise<unknown>

/**
 * Asks again for what got no answer and is wanted all the same, for the whole app: ever less often, since a service
 * that is down has everybody's questions to answer once it is back.
 */
export function createRetryQueue() {
  const tasks = new Map<unknown, Task>()
  let pauseMs = FIRST_PAUSE_MS
  /** Nobody looks at the app, or it has not started. */
  let resting = true
  let asking = false
  let cancel: (() => void) | null = null

  function wait() {
    if (!resting && !asking && tasks.size > 0) cancel ??= runLater(() => void askAll(), pauseMs)
  }

  function stopWaiting() {
    cancel?.()
    cancel = null
  }

  function add(key: unknown, task: Task) {
    tasks.set(key, task)
    wait()
  }

  function run([key, task]: [unknown, Task]) {
    tasks.delete(key)
    return task().catch((failure: unknown) => {
      if (isUnanswered(failure)) add(key, task)
    })
  }

  /** One question shows whether the service is there; the others follow. The next time another one comes first. */
  async function askAll() {
    stopWaiting()
    const [first, ...others] = tasks
    if (asking || !first) return
    asking = true
    await run(first)
    const [key] = first
    if (!tasks.has(key)) await Promise.all(others.map(run))
    asking = false
    pauseMs = tasks.size > 0 ? Math.min(2 * pauseMs, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS
    wait()
  }

  return {
    /** Does the task after a while, and again while it gets no answer. Each key has one task. */
    add,
    /** The line is back, or somebody is: everything is asked for now. */
    resume() {
      resting = false
      pauseMs = FIRST_PAUSE_MS
      void askAll()
    },
    pause() {
      resting = true
      stopWaiting()
    },
  }
}

export type RetryQueue = ReturnType<typeof createRetryQueue>

/** The app's only one. */
export const retryQueue = createRetryQueue()
