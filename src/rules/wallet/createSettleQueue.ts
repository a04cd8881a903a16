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
  const enqueue = createTaskQueue()
  const settledKeys = new Set<string>()
  let unfinished = 0

  return {
    async run(task) {
      unfinished += 1
      if (unfinished === 1) onProcessing?.(true)
      try {
        return await enqueue(task)
      } finally {
        unfinished -= 1
        if (unfinished === 0) onProcessing?.(false)
      }
    },
    isProcessing: () => unfinished > 0,
    done: key => settledKeys.has(key),
    mark: key => void settledKeys.add(key),
  }
}
