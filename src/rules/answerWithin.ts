/** Settles like `promise`, or rejects with `reason` after `ms` milliseconds. */
export function answerWithin<Answer>(promise: Promise<Answer>, ms: number, reason: unknown): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(reason), ms)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
