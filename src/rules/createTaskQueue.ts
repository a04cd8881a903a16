/** Runs tasks one after another, in the order of their calls. A failed task does not stop the next. */
export function createTaskQueue() {
  let lastTask: Promise<unknown> = Promise.resolve()
  return function enqueue<Result>(task: () => Promise<Result>): Promise<Result> {
    const result = lastTask.then(task)
    lastTask = result.catch(() => null) // the caller gets the error from `result`
    return result
  }
}
