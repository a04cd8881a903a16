const running = new Map<string, Promise<unknown>>()

const placeOf = (viewerId: string, key: string) => JSON.stringify([viewerId, key])

/** Two composers that send the same at the same time share one request. It counts as running until `after` has ended. */
export function submitCommentOnce<Result>(
  viewerId: string,
  key: string,
  task: () => Promise<Result>,
  after: () => Promise<void> = async () => {},
): Promise<Result> {
  const place = placeOf(viewerId, key)
  const known = running.get(place) as Promise<Result> | undefined
  if (known) return known
  const forget = () => void running.delete(place)
  const started = Promise.resolve().then(task)
  running.set(place, started)
  started.then(after).then(forget, forget)
  return started
}

export const isSubmitting = (viewerId: string, key: string) => running.has(placeOf(viewerId, key))
