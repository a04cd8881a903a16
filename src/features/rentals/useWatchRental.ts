import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { usePageParams } from '@/design/navigation/usePageParams'
import { useInSight } from '@/design/sheet/useInSight'
import { screenReader } from '@/platform/screenReader'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { watchItemLabel } from '@/rules/episodes/watchOrder'
import { isWatchable } from '@/rules/rentals/sheetView'
import { chargeOf } from './chargeOf'
import { createWatchRental } from './parts/createWatchRental'
import type { RentalSheetTarget } from './RentalSheetTarget'
import { useChargeWords } from './useChargeWords'
import { useInstantRent } from './useInstantRent'
import { useRentalNews } from './useRentalNews'

interface WatchRentalOptions {
  /** Null while there is no grant. */
  playback: Playback | null
  work: WorkDetail | null
  /** Changes with episode, viewer and language. */
  requestKey: string
  /** Asks for a new grant. */
  renew: () => void
}

/** Rents the locked episode of a watch page: by its sheet, or at once for viewers who chose that. */
export function useWatchRental({ playback, work, requestKey, renew }: WatchRentalOptions) {
  const { viewer, locale } = useVorda()
  const viewerId = viewer?.id ?? ''
  const { access } = playback ?? {}
  const locked = publicConfig.features.commerce && viewer !== null && access?.state === 'LOCKED'
  const rentable = locked && access.purchaseAllowed ? playback : null
  const instant = useInstantRent(locked ? viewerId : null)
  const news = useRentalNews()
  const chargeWords = useChargeWords()
  const seen = useInSight()
  /** Comments or a Thanks that the address asks for lie over the page already. */
  const { params: asked } = usePageParams()
  const covered = Boolean(asked.comment) || asked.thanks === '1'

  const [rental] = useState(createWatchRental)
  const state = useSyncExternalStore(rental.subscribe, rental.get)
  useEffect(() => {
    rental.follow({
      key: requestKey,
      viewerId,
      keepsWatching: instant.skip,
      covered,
      isInSight: () => seen.current,
      rentAtOnce: ({ workId, episodeId }) => instant.rent(workId, episodeId),
      renew,
      reload: instant.reload,
      chargeOf: coins => chargeOf(coins, viewerId),
      /** What shows it goes over from the lock to the player. */
      tell: charge => screenReader.say(chargeWords(charge)),
      tellElsewhere: news.charged,
    })
  })

  const items = work ? [...work.episodes, ...(work.specials ?? [])] : []
  const item = items.find(({ id }) => id === playback?.episodeId)
  function targetOf({ episodeId, title }: Playback, { work: series }: WorkDetail) {
    return {
      workId: series.id,
      workSlug: series.slug,
      workTitle: series.title,
      episodeId,
      episodeTitle: title,
      item: item && nameInSentence(watchItemLabel(item, locale), locale),
      key: requestKey,
      reason: null,
      unanswered: null,
    } satisfies RentalSheetTarget
  }
  const wanted = rentable && work && targetOf(rentable, work)
  const arrive = useEffectEvent(() => wanted && rental.arrive(wanted, access?.reason ?? null))
  const arrivedAt = instant.ready ? (wanted?.episodeId ?? null) : null
  useEffect(() => {
    if (arrivedAt === null) return
    /** The page is seen before anything opens over it. */
    const timer = setTimeout(() => arrive())
    return () => clearTimeout(timer)
  }, [arrivedAt])

  const asks = state.target !== null || state.busyKey !== null
  const ownedKey = rentable && !asks && isWatchable(item?.access) ? requestKey : null
  useEffect(() => {
    if (ownedKey !== null) rental.findOwned(ownedKey)
  }, [ownedKey, rental])

  const own = <Of extends { key: string }>(one: Of | null) => (one?.key === requestKey ? one : null)
  const target = own(state.target)
  const sheetOf = { key: requestKey, episodeTitle: target?.episodeTitle ?? '' }
  return {
    /** Null where nothing is for rent. */
    rent: rentable && (() => void (wanted && rental.rent(wanted))),
    rentBusy: work === null || state.busyKey === requestKey,
    charge: own(state.charge),
    clearCharge: rental.clearCharge,
    sheet: {
      target,
      onClose: (owned: boolean, coins: number | null) => rental.close(sheetOf, owned, coins),
      onRented: (coins: number) => rental.rented(sheetOf, coins),
      onUnlocked: rental.unlock,
    },
  }
}
