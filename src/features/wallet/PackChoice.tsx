import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { PackOptions, type PackOptionsProps } from './parts/PackOptions'
import { StarterOfferStatus, StarterPackList } from './parts/StarterPackList'
import type { StarterOfferView } from './parts/useStarterOffer'

interface PackChoiceProps extends PackOptionsProps {
  starter: StarterOfferView
  /** Test id of the status that replaces the packs until the starter offer has loaded. */
  statusTestID: string
}

/** The packs on sale, with the bonus for new buyers while it is offered. A press buys at once. */
export function PackChoice({ starter, statusTestID, ...choice }: PackChoiceProps) {
  /** The packs are dimmed only after a short delay, so that quick changes don't flicker. */
  const list = { ...choice, disabled: useAfterDelay(choice.disabled) }
  const { packs, inSheet = false, onPick } = list
  const { offer, open, loading, error } = starter
  if ((loading && !offer) || error) return <StarterOfferStatus testID={statusTestID} starter={starter} />
  if (!open) return <PackOptions {...list} />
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
      price={list.price}
      disabled={list.disabled}
      busyId={list.busyId}
      inSheet={inSheet}
      testIDPrefix={list.testIDPrefix}
      ordinaryOpen={!inSheet}
    />
  )
}
