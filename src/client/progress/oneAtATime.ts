/**
 * Returns a function that calls `run`, but never twice at the same time: a call during a run returns the
 * promise of that run. `run` is repeated while `isMoreLeft` returns true.
 */
export function oneAtATime(run: () => Promise<void>, isMoreLeft: () => boolean): () => Promise<void> {
  let running: Promise<void> | null = null

  async function runAll() {
    try {
      await run()
    } finally {
      running = null
    }
    if (isMoreLeft()) await start()
  }

  const start = () => (running ??= runAll())
  return start
}
