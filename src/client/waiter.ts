import { runLater, type Schedule } from '@/rules/runLater'
import { isUnanswered } from './http/ClientError'

const FIRST_PAUSE_MS = 2000
const LONGEST_PAUSE_MS = 60_000

type Task = () => Promise<unknown>

/**
 * Asks again for what got no answer and is wanted all the same, for the whole app: ever less often, since a service
 * that is down has everybody's questions to answer once it is back.
 */
export function createWaiter(schedule: Schedule = runLater) {
  const tasks = new Map<unknown, Task>()
  let pauseMs = FIRST_PAUSE_MS
  /** Nobody looks at the app, or it has not started. */
  let resting = true
  let asking = false
  let cancel: (() => void) | null = null

  function wait() {
    if (!resting && !asking && tasks.size > 0) cancel ??= schedule(() => void askAll(), pauseMs)
  }

  function stopWaiting() {
    cancel?.()
    cancel = null
  }

  function later(key: unknown, task: Task) {
    tasks.set(key, task)
    wait()
  }

  const run = ([key, task]: [unknown, Task]) =>
    task().catch((failure: unknown) => {
      if (isUnanswered(failure)) later(key, task)
    })

  /** One question shows whether the service is there; the others follow. */
  async function askAll() {
    stopWaiting()
    if (asking || tasks.size === 0) return
    asking = true
    const [first, ...others] = tasks
    tasks.clear()
    if (first) await run(first)
    /** The next time another one comes first: the service may be there for all but this one. */
    const lost = [...tasks]
    if (lost.length > 0) {
      tasks.clear()
      for (const [key, task] of [...others, ...lost]) tasks.set(key, task)
    } else await Promise.all(others.map(run))
    asking = false
    pauseMs = tasks.size > 0 ? Math.min(2 * pauseMs, LONGEST_PAUSE_MS) : FIRST_PAUSE_MS
    wait()
  }

  return {
    /** Does the task after a while, and again while it gets no answer. Each key has one task. */
    later,
    /** The line is back, or somebody is: everything is asked for now. */
    wake() {
      resting = false
      pauseMs = FIRST_PAUSE_MS
      void askAll()
    },
    rest() {
      resting = true
      stopWaiting()
    },
  }
}

export type Waiter = ReturnType<typeof createWaiter>

/** The app's only one. */
export const waiter = createWaiter()
