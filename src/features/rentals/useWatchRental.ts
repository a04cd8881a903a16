import { useEffect, useEffectEvent, useRef, useState, type RefObject } from 'react'
import { publicConfig } from '@/client/config'
import { useVorda } from '@/client/useVorda'
import type { Playback, WorkDetail } from '@/contract/works'
import { usePageParams } from '@/design/navigation/usePageParams'
import { useInSight } from '@/design/sheet/useInSight'
import { screenReader } from '@/platform/screenReader'
import { nameInSentence } from '@/rules/episodes/episodeNames'
import { watchItemLabel } from '@/rules/episodes/watchOrder'
import type { AutoRentReason } from '@/rules/rentals/autoRentReason'
import { rentalOnArrival } from '@/rules/rentals/rentalOnArrival'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import { chargeOf, type RentalCharge } from './chargeOf'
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
  /** The same, as it is when it is read. */
  currentKey: RefObject<string>
  /** Asks for a new grant. */
  renew: () => void
}

/** Rents the locked episode of a watch page: by its sheet, or at once for viewers who chose that. */
export function useWatchRental({ playback, work, requestKey, currentKey, renew }: WatchRentalOptions) {
  const { viewer, locale } = useVorda()
  const { access } = playback ?? {}
  const locked = publicConfig.features.commerce && viewer !== null && access?.state === 'LOCKED'
  const rentable = locked && access.purchaseAllowed ? playback : null
  const instant = useInstantRent(locked ? viewer.id : null)
  const news = useRentalNews()
  const chargeWords = useChargeWords()
  const seen = useInSight()

  /** What belongs to another request is as good as none. */
  const [target, setTarget] = useState<RentalSheetTarget | null>(null)
  const [busyKey, setBusyKey] = useState<string | null>(null)
  const [charge, setCharge] = useState<({ key: string } & RentalCharge) | null>(null)
  /** The episode for which the page rented or opened the sheet by itself, so that a closed sheet stays closed. */
  const [decidedId, setDecidedId] = useState<string | null>(null)
  /** The request that is renting now; a second tap comes before the first is drawn. */
  const renting = useRef<string | null>(null)
  /** The same for one whose episode is paid. */
  const goingOn = useRef<string | null>(null)

  function openSheet(
    { episodeId, title }: Playback,
    reason: AutoRentReason | null,
    unanswered: number | null = null,
  ) {
    if (!work) return
    const items = [...work.episodes, ...(work.specials ?? [])]
    const item = items.find(({ id }) => id === episodeId)
    const { id: workId, slug: workSlug, title: workTitle } = work.work
    setTarget({
      workId,
      workSlug,
      workTitle,
      episodeId,
      episodeTitle: title,
      item: item && nameInSentence(watchItemLabel(item, locale), locale),
      key: requestKey,
      reason,
      unanswered,
    })
  }

  /** The page goes on at once; what is left the wallet says. */
  async function goOn(title: string, coins: number) {
    if (goingOn.current === requestKey) return
    goingOn.current = requestKey
    const watched = () => currentKey.current === requestKey && seen.current
    if (watched()) renew()
    const spent = viewer && (await chargeOf(coins, viewer.id))
    if (goingOn.current === requestKey) goingOn.current = null
    if (!spent) return
    if (!watched()) return news.charged(title, spent)
    setCharge({ key: requestKey, ...spent })
    /** What shows it goes over from the lock to the player. */
    screenReader.say(chargeWords(spent))
  }

  async function rentNow(episode: Playback) {
    if (!work || renting.current === requestKey) return
    if (!instant.skip) return openSheet(episode, null)
    renting.current = requestKey
    setBusyKey(requestKey)
    const result = await instant.rent(work.work.id, episode.episodeId)
    if (result.decision === 'RENT') await goOn(episode.title, result.coins)
    else if (currentKey.current === requestKey) openSheet(episode, result.reason, result.unanswered)
    if (renting.current === requestKey) renting.current = null
    if (currentKey.current === requestKey) setBusyKey(null)
  }

  /** Comments or a Thanks that the address asks for lie over the page already. */
  const { params: asked } = usePageParams()
  const covered = Boolean(asked.comment) || asked.thanks === '1'

  const ready = rentable !== null && work !== null && instant.ready
  const arrive = useEffectEvent((episodeId: string) => {
    if (!rentable || !viewer) return
    const { reason } = rentable.access
    const decision = rentalOnArrival({
      episodeId,
      viewerId: viewer.id,
      keepWatching: instant.skip,
      decidedId,
      reason,
    })
    if (!decision) return
    setDecidedId(episodeId)
    if (decision === 'rent') void rentNow(rentable)
    else if (!covered) openSheet(rentable, null)
  })
  const arrivedAt = ready ? rentable.episodeId : null
  useEffect(() => {
    if (arrivedAt === null) return
    /** The page is seen before anything opens over it. */
    const timer = setTimeout(() => arrive(arrivedAt))
    return () => clearTimeout(timer)
  }, [arrivedAt])

  const shown = charge?.key === requestKey ? charge : null
  return {
    /** Null where nothing is for rent. */
    rent: rentable && (() => void rentNow(rentable)),
    rentBusy: work === null || busyKey === requestKey,
    charge: shown,
    clearCharge: () => setCharge(null),
    sheet: {
      target: target?.key === requestKey ? target : null,
      /** A rental whose answer was lost leaves the page behind a lock that is gone. */
      onClose(owned: boolean, coins: number | null) {
        setTarget(null)
        instant.reload()
        if (owned && coins !== null) void goOn(target?.episodeTitle ?? '', coins)
        else if (owned) renew()
      },
      onRented(coins: number) {
        if (currentKey.current === requestKey) {
          setTarget(null)
          if (seen.current) carryFullscreen(true)
        }
        void goOn(target?.episodeTitle ?? '', coins)
      },
      onUnlocked() {
        setTarget(null)
        carryFullscreen(true)
        renew()
      },
    },
  }
}
