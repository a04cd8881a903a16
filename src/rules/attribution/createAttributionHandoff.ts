import type { MmpPlatform } from '@/contract/measurementConsent'

interface Handoff {
  token: string
  owner: string | null
  attempts: number
  state: 'waiting' | 'in-flight' | 'done' | 'dropped'
}

interface RedeemRequest {
  viewer: string | null
  allowed: boolean
  platform: MmpPlatform
  submit: (token: string, viewer: string, platform: MmpPlatform) => Promise<unknown>
}

export const HANDOFF_TOKEN_PATTERN = /^[\w-]{22}$/

const MAX_TOKENS = 32
const MAX_ATTEMPTS = 2

/**
 * Keeps the tokens of the links that have opened the app, and sends the latest token to the service once a
 * viewer has signed in.
 */
export function createAttributionHandoff() {
  // Tokens are never removed, so that a token that arrives again isn't sent again.
  const handoffs = new Map<string, Handoff>()
  let viewer: string | null = null
  let pendingHandoff: Handoff | null = null

  return {
    /**
     * Drops the tokens of other viewers. Tokens that arrived while nobody was signed in now belong to `next`.
     */
    setViewer(next: string | null): void {
      viewer = next
      for (const handoff of handoffs.values()) {
        if (handoff.owner !== null && handoff.owner !== next) drop(handoff)
        else if (handoff.state !== 'dropped') handoff.owner = next
      }
    },
    /** Does nothing, because all tokens are still needed after a pause of the session. */
    pause(): void {},
    receive(token: string): void {
      if (!HANDOFF_TOKEN_PATTERN.test(token)) return
      const existing = handoffs.get(token)
      if (existing) {
        if (existing.state === 'waiting' || existing.state === 'in-flight') pendingHandoff = existing
        return
      }
      // All later tokens are ignored until the app restarts.
      if (handoffs.size >= MAX_TOKENS) return
      pendingHandoff = { token, owner: viewer, attempts: 0, state: 'waiting' }
      handoffs.set(token, pendingHandoff)
    },
    async redeem({ viewer: redeemer, allowed, platform, submit }: RedeemRequest): Promise<void> {
      const handoff = pendingHandoff
      if (handoff?.state !== 'waiting' || redeemer === null || !allowed) return
      if (handoff.owner !== null && handoff.owner !== redeemer) return drop(handoff)
      handoff.owner = redeemer
      handoff.state = 'in-flight'
      handoff.attempts++
      let redeemed = true
      try {
        await submit(handoff.token, redeemer, platform)
      } catch {
        redeemed = false // the next `redeem` call tries again, up to `MAX_ATTEMPTS` times in all
      }
      // `setViewer` may have dropped the token in the meantime.
      if (handoff.state !== 'in-flight') return
      handoff.state = redeemed || handoff.attempts >= MAX_ATTEMPTS ? 'done' : 'waiting'
    },
  }
}

function drop(handoff: Handoff): void {
  if (handoff.state !== 'done') handoff.state = 'dropped'
}

export type AttributionHandoff = ReturnType<typeof createAttributionHandoff>
