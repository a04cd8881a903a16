import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { usePageParams } from '@/design/navigation/usePageParams'
import { usePageInFront } from '@/design/screen/PageInFront'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { watchItemLabel } from '@/rules/episodes/watchOrder'
import { rentIntentPrice } from '@/rules/rentals/rentalIntents'
import { rentalOnArrival } from '@/rules/rentals/rentalOnArrival'
import { isWatchable } from '@/rules/rentals/sheetView'
import { stageEpisode } from '@/rules/watch/stageEpisode'
import { createRental } from './parts/createRental'
import type { RentalSheetTarget } from './RentalSheetTarget'
import { useInstantRent } from './useInstantRent'
import { useRentalToasts } from './useRentalToasts'

interface WatchRentalOptions {
  /** Null while there is no grant. */
  playback: Playback | null
  work: WorkDetail | null
  /** Changes with episode, viewer and language. */
  requestKey: string
  /** Asks for a new grant. */
  renew: () => void
}

/** What a watch page shows of the rental of its locked episode. */
export function useWatchRental({ playback, work, requestKey, renew }: WatchRentalOptions) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? ''
  const news = useRentalToasts()
  const begin = () => ({ requestKey, rental: createRental({ viewerId, onUnlocked: renew, ...news }) })
  /** What is left of an earlier episode goes on by itself, and shows here no more. */
  const [held, setHeld] = useState(begin)
  if (held.requestKey !== requestKey) setHeld(begin())
  const { rental } = held
  const state = useSyncExternalStore(rental.subscribe, rental.get)
  const inFront = usePageInFront()
  useEffect(() => (inFront ? rental.watch() : undefined), [rental, inFront])

  const { access } = playback ?? {}
  const locked = publicConfig.features.commerce && viewer !== null && access?.state === 'LOCKED'
  const rentable = locked && access.purchaseAllowed ? playback : null
  const instant = useInstantRent(locked ? viewerId : null)
  const item = rentable && stageEpisode(rentable, work)
  const target: RentalSheetTarget | null = rentable &&
    work && {
      workId: work.work.id,
      workSlug: work.work.slug,
      workTitle: work.work.title,
      episodeId: rentable.episodeId,
      episodeTitle: rentable.title,
      item: item ? nameInSentence(watchItemLabel(item, locale), locale) : undefined,
    }

  /** `named` is the price that the viewer has read on what they pressed. */
  function rent(named: number | null) {
    if (!target) return
    if (instant.skip) void rental.rentInstantly(target, named)
    else rental.open(target)
  }

  /** Comments or a Thanks that the address asks for lie over the page already. */
  const { params: asked } = usePageParams()
  const covered = Boolean(asked.comment) || asked.thanks === '1'
  /** The episode for which the page rented or opened the sheet by itself, so that a closed sheet stays closed. */
  const [decidedId, setDecidedId] = useState<string | null>(null)
  const arrive = useEffectEvent((episodeId: string) => {
    const named = rentIntentPrice(episodeId)
    const keepWatching = instant.skip
    const reason = access?.reason
    const decision = rentalOnArrival({ episodeId, viewerId, keepWatching, decidedId, reason })
    if (!decision) return
    setDecidedId(episodeId)
    if (decision === 'rent') rent(named)
    else if (target && !covered) rental.open(target)
  })
  const arrivedAt = (instant.ready && target?.episodeId) || null
  useEffect(() => {
    if (arrivedAt === null) return
    /** The page is seen before anything opens over it. */
    const timer = setTimeout(() => arrive(arrivedAt))
    return () => clearTimeout(timer)
  }, [arrivedAt])

  /** As after a rental of which nobody has heard. */
  const isOwned = state.phase === 'unpaid' && !state.target && isWatchable(item?.access)
  const findOwned = useEffectEvent(() => target && rental.findOwned(target))
  useEffect(() => {
    if (isOwned) findOwned()
  }, [isOwned])

  return {
    /** Null where nothing is for rent. */
    rent: rentable && (() => rent(access?.priceCoins ?? item?.access.priceCoins ?? null)),
    rentBusy: work === null || state.phase !== 'unpaid',
    /** Nothing to tell on the page: what fails opens the sheet, which says why. */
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
