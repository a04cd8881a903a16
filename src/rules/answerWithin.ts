/** Ends as the promise does, or fails with `reason` when it takes longer than `ms`. */
export function answerWithin<Answer>(promise: Promise<Answer>, ms: number, reason: unknown): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(reason), ms)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
