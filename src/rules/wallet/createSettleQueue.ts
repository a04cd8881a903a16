import { createTaskQueue } from '../createTaskQueue'

/**
 * Runs the tasks that credit and finish store purchases, one at a time, and remembers which purchases are
 * done.
 */
export interface SettleQueue {
  run<Result>(task: () => Promise<Result>): Promise<Result>
  isProcessing(): boolean
  done(key: string): boolean
  mark(key: string): void
}

/**
 * `onProcessing` is called with true when the queue starts working, and with false when it is empty again.
 */
export function createSettleQueue(onProcessing?: (processing: boolean) => void): SettleQueue {
  const turn = createTaskQueue()
  const settled = new Set<string>()
  let unfinished = 0

  return {
    async run(task) {
      unfinished += 1
      if (unfinished === 1) onProcessing?.(true)
      try {
        return await turn(task)
      } finally {
        unfinished -= 1
        if (unfinished === 0) onProcessing?.(false)
      }
    },
    isProcessing: () => unfinished > 0,
    done: key => settled.has(key),
    mark: key => void settled.add(key),
  }
}
