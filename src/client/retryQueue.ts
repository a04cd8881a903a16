import { runLater } from '@/rules/runLater'
import { isUnanswered } from './http/ClientError'

const FIRST_PAUSE_MS = 2000
const LONGEST_PAUSE_MS = 60_000

type Task = () => Promise<unknown>

/**
 * Retries requests that got no response, for the whole app. The pauses between retries get longer, so that a
 * service that has just restarted is not overloaded.
 */
export function createRetryQueue() {
  const tasks = new Map<unknown, Task>()
  let pauseMs = FIRST_PAUSE_MS
  // True while the app is in the background, and before it has started.
  let isPaused = true
  let isRunning = false
  let cancel: (() => void) | null = null

  function scheduleRun() {
    if (!isPaused && !isRunning && tasks.size > 0) cancel ??= runLater(() => void runAll(), pauseMs)
  }

  function stopWaiting() {
    cancel?.()
    cancel = null
  }

  function add(key: unknown, task: Task) {
    tasks.set(key, task)
    scheduleRun()
  }

  function run([key, task]: [unknown, Task]) {
    tasks.delete(key)
    return task().catch((failure: unknown) => {
      if (isUnanswered(failure)) add(key, task)
    })
  }

  /**
   * Runs one task first, and the others only if the service responds. A task without a response moves to the
   * end.
   */
  async function runAll() {
    stopWaiting()
    const [first, ...others] = tasks
    if (isRunning || !first) return
    isRunning = true
    await run(first)
    const [firstKey] = first
    // `run` adds a task again if it got no response.
    const hasResponded = !tasks.has(firstKey)
    if (hasResponded) await Promise.all(others.map(run))
    isRunning = false
    pauseMs = tasks.size > 0 ? Math.min(2 * pauseMs, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS
    scheduleRun()
  }

  return {
    /**
     * Adds a task, which runs after a pause and is repeated until the service responds. Replaces an earlier
     * task with the same key.
     */
    add,
    /**
     * Retries at once instead of after the pause. Call when the connection is back or the viewer returns to
     * the app.
     */
    resume() {
      isPaused = false
      pauseMs = FIRST_PAUSE_MS
      void runAll()
    },
    pause() {
      isPaused = true
      stopWaiting()
    },
  }
}

export type RetryQueue = ReturnType<typeof createRetryQueue>

export const retryQueue = createRetryQueue()
