/** By the failure of a call, what marks the reads that the call outdates. */
const marks = new WeakMap<Error, () => void>()

export const keepMark = (failure: Error, mark: () => void) => void marks.set(failure, mark)

/** The call has been done although it failed: what it outdates is read again as after any other. */
export const markAsDone = (failure: unknown) => {
  if (failure instanceof Error) marks.get(failure)?.()
}
