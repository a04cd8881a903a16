/** Ends as the promise does, or with `error` when it takes longer than `ms`. */
export function answerWithin<Answer>(promise: Promise<Answer>, ms: number, error: Error): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(error), ms)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
