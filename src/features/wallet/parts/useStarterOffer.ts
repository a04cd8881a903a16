import { useEffect, useState, useSyncExternalStore } from 'react'
import { askAs } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import { retryQueue } from '@/client/retryQueue'
import { useVorda } from '@/client/useVorda'
import type { StarterOffer } from '@/contract/starterOffer'
import { appActivity } from '@/platform/appActivity'
import { subscribeToNothing } from '@/rules/createStore'
import { createStarterOffer, type StarterOfferState } from './createStarterOffer'

const OFFER = '/api/beta/starter-offer?display=bonus-percent'

const OFF: StarterOfferState = { offer: null, open: false, loading: false, error: null }
const getOff = () => OFF

interface StarterOfferInput {
  enabled: boolean
  /** The locked episode that the viewer wants to rent. */
  episodeId?: string | null
  startFromTopUp?: boolean
}

export interface StarterOfferLoadResult extends StarterOfferState {
  /** True once the offer is known. No pack can be bought before. */
  settled: boolean
  refresh: () => Promise<StarterOffer | null>
  retry: () => Promise<StarterOffer | null>
}

function createOffer(
  viewerId: string,
  episodeId: string | null,
  startFromTopUp: boolean,
  previous?: StarterOfferState,
) {
  // The body of the request that starts the offer. Null when the page only reads the offer.
  const entry = episodeId ? { episodeId } : startFromTopUp ? { entryPoint: 'COIN_TOP_UP' as const } : null
  const ask = askAs(viewerId)
  return createStarterOffer({
    previous,
    read: () => ask<'starterOffer'>(OFFER),
    // `ifLost` is 'fail', because `createStarterOffer` itself repeats a request that got no response.
    start: entry && (() => ask<'startStarterOffer'>(OFFER, { body: entry, ifLost: 'fail' })),
  })
}

/** Loads the time-limited bonus for a first purchase of coins, and starts it if the page asks for that. */
export function useStarterOffer({
  enabled,
  episodeId = null,
  startFromTopUp = false,
}: StarterOfferInput): StarterOfferLoadResult {
  const viewerId = useVorda().viewer?.id
  const key = enabled && viewerId ? JSON.stringify([viewerId, episodeId, startFromTopUp]) : null
  const [current, setCurrent] = useState<{
    key: string
    viewerId: string
    source: ReturnType<typeof createOffer>
  } | null>(null)
  if (key !== (current?.key ?? null)) {
    // While the new offer loads, the same viewer may still see the previous one.
    const previous = current?.viewerId === viewerId ? current?.source.get() : undefined
    setCurrent(
      key && viewerId
        ? { key, viewerId, source: createOffer(viewerId, episodeId, startFromTopUp, previous) }
        : null,
    )
  }
  const source = current?.source
  const state = useSyncExternalStore(source?.subscribe ?? subscribeToNothing, source?.get ?? getOff)

  useEffect(() => {
    if (!source) return
    let isActive = true
    const retry = async () => isActive && source.get().error !== null && source.retry()
    const stops = [
      // Reloads the offer when the viewer returns to the app. If none has loaded yet, calls `retry`, which
      // can also start the offer.
      appActivity.onChange(active => active && void (source.get().offer ? source.refresh() : source.retry())),
      // No pack can be bought before the offer has loaded, so a request that got no response is retried
      // automatically.
      source.subscribe(() => isUnanswered(source.get().error) && retryQueue.add(source, retry)),
    ]
    void source.retry()
    return () => {
      isActive = false
      stops.forEach(stop => stop())
      source.close()
    }
  }, [source])

  return {
    ...state,
    settled: state.offer !== null && !state.loading && !state.error,
    refresh: async () => source?.refresh() ?? null,
    retry: async () => source?.retry() ?? null,
  }
}
