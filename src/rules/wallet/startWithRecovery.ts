import type { StarterOffer } from '@/contract/starterOffer'

type Request = () => Promise<StarterOffer | null>

/**
 * Starts the offer. If two attempts fail, loads the offer instead, because it may have started although no
 * response arrived. Returns null if that fails, too.
 */
export async function startWithRecovery(
  start: Request,
  read: Request,
  wait: (ms: number) => Promise<unknown>,
  delay = 1500,
): Promise<StarterOffer | null> {
  const startAgain = async () => {
    await wait(delay)
    return start()
  }
  for (const attempt of [start, startAgain, read]) {
    try {
      return await attempt()
    } catch {
      continue // the next attempt may succeed
    }
  }
  return null
}
