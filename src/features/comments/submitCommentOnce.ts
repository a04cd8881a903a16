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
  const runningKey = JSON.stringify([viewerId, key])
  const runningRequest = running.get(runningKey) as Promise<Result> | undefined
  if (runningRequest) return runningRequest
  const removeRequest = () => void running.delete(runningKey)
  const request = Promise.resolve().then(task)
  running.set(runningKey, request)
  request.then(removeRequest, removeRequest)
  return request
}
