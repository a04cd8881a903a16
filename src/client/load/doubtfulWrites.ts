type Mark = (isDone: boolean) => void

/** By the failure of a call, what marks the reads that the call outdates. */
const marks = new WeakMap<Error, Mark>()

export const keepMark = (failure: Error, mark: Mark) => void marks.set(failure, mark)

const markAs = (failure: unknown, isDone: boolean) => {
  if (failure instanceof Error) marks.get(failure)?.(isDone)
}

/** The call has been done although it failed: what it outdates is read again as after any other. */
export const markAsDone = (failure: unknown) => markAs(failure, true)

/** The call has come to nothing, or nobody will find out whether it did. */
export const markAsFailed = (failure: unknown) => markAs(failure, false)
