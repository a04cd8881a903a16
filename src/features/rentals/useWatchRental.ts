import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { useCommentAndThanksParams } from '@/design/navigation/useCommentAndThanksParams'
import { usePageInFront } from '@/design/screen/PageInFrontContext'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { watchItemLabel } from '@/rules/episodes/watchOrder'
import { rentIntentPrice } from '@/rules/rentals/rentalIntents'
import { rentalActionOnOpen } from '@/rules/rentals/rentalActionOnOpen'
import { isWatchable } from '@/rules/rentals/sheetView'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { createRentalController } from './parts/createRentalController'
import type { RentalSheetTarget } from './RentalSheetTarget'
import { useInstantRent } from './useInstantRent'
import { useRentalToasts } from './useRentalToasts'

interface WatchRentalOptions {
  /** The service's answer to whether the episode may be played. Null until loaded. */
  playback: Playback | null
  work: WorkDetail | null
  /**
   * Identifies the episode, the viewer and the language. When it changes, the state of the rental starts
   * anew.
   */
  requestKey: string
  /** Asks the service again whether the episode may be played. */
  renew: () => void
}

/** The rental of a watch page's locked episode: the rent button, the sheet and the charge to show. */
export function useWatchRental({ playback, work, requestKey, renew }: WatchRentalOptions) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? ''
  const toasts = useRentalToasts()
  const createRental = () => ({
    requestKey,
    rental: createRentalController({ viewerId, onUnlocked: renew, ...toasts }),
  })
  // The rental for `requestKey`. If the viewer changes the episode during a payment, the payment continues
  // but is not shown.
  const [current, setCurrent] = useState(createRental)
  if (current.requestKey !== requestKey) setCurrent(createRental())
  const { rental } = current
  const state = useSyncExternalStore(rental.subscribe, rental.get)
  const inFront = usePageInFront()
  useEffect(() => (inFront ? rental.watch() : undefined), [rental, inFront])

  const { access } = playback ?? {}
  const locked = publicConfig.features.commerce && viewer !== null && access?.state === 'LOCKED'
  const rentablePlayback = locked && access.purchaseAllowed ? playback : null
  const instant = useInstantRent(locked ? viewerId : null)
  const listedEpisode = rentablePlayback && stageEpisode(rentablePlayback, work)
  const target: RentalSheetTarget | null = rentablePlayback &&
    work && {
      workId: work.work.id,
      workSlug: work.work.slug,
      workTitle: work.work.title,
      episodeId: rentablePlayback.episodeId,
      episodeTitle: rentablePlayback.title,
      item: listedEpisode ? nameInSentence(watchItemLabel(listedEpisode, locale), locale) : undefined,
    }

  /** `shownPrice` is the price on the button that the viewer pressed. */
  function rent(shownPrice: number | null) {
    if (!target) return
    if (instant.skip) void rental.rentInstantly(target, shownPrice)
    else rental.open(target)
  }

  // True when the URL opens comments or the Thanks dialog over the page.
  const { params } = useCommentAndThanksParams()
  const isCovered = Boolean(params.comment) || params.thanks === '1'
  // Id of the last episode that was rented or whose sheet was due to open automatically. That sheet doesn't
  // open automatically again, even if comments or the Thanks dialog had kept it closed.
  const [handledEpisodeId, setHandledEpisodeId] = useState<string | null>(null)
  const handleArrival = useEffectEvent((episodeId: string) => {
    // Read first, because `rentalActionOnOpen` forgets the tap and its price.
    const shownPrice = rentIntentPrice(episodeId)
    const keepWatching = instant.skip
    const reason = access?.reason
    const decision = rentalActionOnOpen({
      episodeId,
      viewerId,
      keepWatching,
      handledEpisodeId,
      reason,
    })
    if (!decision) return
    setHandledEpisodeId(episodeId)
    if (decision === 'rent') rent(shownPrice)
    else if (target && !isCovered) rental.open(target)
  })
  const arrivedEpisodeId = (instant.ready && target?.episodeId) || null
  useEffect(() => {
    if (arrivedEpisodeId === null) return
    // Waits until the page has been drawn, so that the sheet opens over it.
    const timer = setTimeout(() => handleArrival(arrivedEpisodeId))
    return () => clearTimeout(timer)
  }, [arrivedEpisodeId])

  // True when the episode list says that the viewer owns the locked episode. This happens, for example, when
  // the response to a rental was lost.
  const isOwned = state.phase === 'unpaid' && !state.target && isWatchable(listedEpisode?.access)
  const playOwned = useEffectEvent(() => target && rental.playOwned(target))
  useEffect(() => {
    if (isOwned) playOwned()
  }, [isOwned])

  return {
    /** Null when there is nothing to rent. */
    rent: rentablePlayback && (() => rent(access?.priceCoins ?? listedEpisode?.access.priceCoins ?? null)),
    rentBusy: work === null || state.phase !== 'unpaid',
    /** Always null: when a rental fails, the sheet opens and says why. */
    rentError: null,
    charge: state.charge,
    clearCharge: rental.clearCharge,
    sheet: {
      rental,
      state,
      onClose(owned: boolean) {
        rental.close(owned)
        instant.reload()
      },
    },
  }
}
