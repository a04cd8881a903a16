/**
 * Returns a function that never runs `run` twice at the same time: calls during a run wait for it. Another
 * run follows while `isMoreLeft` returns true.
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
