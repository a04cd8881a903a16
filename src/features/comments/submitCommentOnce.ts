const running = new Map<string, Promise<unknown>>()

/**
 * Sends a comment with `task`. If the same comment is already being sent, returns that request instead of
 * sending it again.
 */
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
