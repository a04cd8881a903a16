import { useState } from 'react'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { OrdinaryPackList, type OrdinaryPackListProps } from './parts/OrdinaryPackList'
import { StarterOfferStatus, StarterPackList } from './parts/StarterPackList'
import type { StarterOfferLoadResult } from './parts/useStarterOffer'

interface CoinPackListProps extends OrdinaryPackListProps {
  starter: StarterOfferLoadResult
  /** Test id of the status that replaces the packs until the starter offer has loaded. */
  statusTestID: string
}

/**
 * Lists the coin packs on sale, including the extra coins of a running starter offer. Pressing a pack buys it
 * at once.
 */
export function CoinPackList({ starter, statusTestID, ...packListProps }: CoinPackListProps) {
  const [wasEnabled, setWasEnabled] = useState(false)
  if (!packListProps.disabled && !wasEnabled) setWasEnabled(true)
  const isLongPause = useAfterDelay(packListProps.disabled)
  // Packs that can't be bought yet are dimmed at once. Later, they are dimmed only after a short delay, so
  // that quick changes don't flicker. During that delay, `onPick` ignores presses.
  const delayedProps = { ...packListProps, disabled: wasEnabled ? isLongPause : packListProps.disabled }
  const { packs, inSheet = false, onPick } = delayedProps
  const { offer, open, loading, error } = starter
  if ((loading && !offer) || error) return <StarterOfferStatus testID={statusTestID} starter={starter} />
  if (!open) return <OrdinaryPackList {...delayedProps} />
  const pick = (id: string) => {
    const pack = packs.find(one => one.id === id)
    if (pack) onPick(pack)
  }
  return (
    <StarterPackList
      packs={packs}
      offer={offer}
      open
      onPick={pick}
      price={delayedProps.price}
      disabled={delayedProps.disabled}
      busyId={delayedProps.busyId}
      inSheet={inSheet}
      testIDPrefix={delayedProps.testIDPrefix}
      ordinaryOpen={!inSheet}
    />
  )
}
