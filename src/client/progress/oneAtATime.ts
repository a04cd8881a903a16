/** A call during a run joins it. What came too late for that run, as `isMoreLeft` says, gets another. */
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
