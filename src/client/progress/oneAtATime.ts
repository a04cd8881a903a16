/**
 * Returns a function that calls `run`. If it is called again before `run` has ended, it returns the same
 * promise and does not start `run` a second time. After each run, `run` starts again if `isMoreLeft` returns
 * true.
 */
export function oneAtATime(run: () => Promise<void>, isMoreLeft: () => boolean): () => Promise<void> {
  let currentRun: Promise<void> | null = null

  async function runAll() {
    try {
      await run()
    } finally {
      currentRun = null
    }
    if (isMoreLeft()) await start()
  }

  const start = () => (currentRun ??= runAll())
  return start
}
