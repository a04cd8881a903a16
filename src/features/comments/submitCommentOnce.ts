const running = new Map<string, Promise<unknown>>()

/** Two fields that send the same comment at the same time share one request. */
export function submitCommentOnce<Result>(
  viewerId: string,
  key: string,
  task: () => Promise<Result>,
): Promise<Result> {
  const place = JSON.stringify([viewerId, key])
  const known = running.get(place) as Promise<Result> | undefined
  if (known) return known
  const forget = () => void running.delete(place)
  const started = Promise.resolve().then(task)
  running.set(place, started)
  started.then(forget, forget)
  return started
}
