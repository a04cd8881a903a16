import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { web } from '@/design/theme'
import { useStore } from '@/features/wallet/StoreProvider'
import { CenterStatus } from './CenterStatus'
import { QUIET, SheetBody } from './parts/SheetBody'
import type { RentalSheetTarget } from './RentalSheetTarget'

interface RentalSheetProps {
  /** Null closes the sheet. */
  target: RentalSheetTarget | null
  /** `owned` when the sheet has found that the episode is the viewer's already, for `coins` if a rental was lost. */
  onClose: (owned: boolean, coins: number | null) => void
  /** The episode has cost so many coins. */
  onRented: (coins: number) => void
  /** The episode could be watched all along. */
  onUnlocked: () => void
}

/** Rents one locked episode, with more coins where they are short. */
export function RentalSheet({ target, onClose, onRented, onUnlocked }: RentalSheetProps) {
  const { locale } = useVorda()
  const [{ cover, owned, unanswered }, setStatus] = useState(QUIET)
  /** A receipt that is being settled must not get lost behind a closed sheet. */
  const verifying = useStore()?.verifying === true
  const close = () => {
    if (!verifying) onClose(owned, unanswered)
  }

  const overlay = target && cover && (
    <CenterStatus
      kind={cover === 'checking' ? 'wait' : 'done'}
      testID={cover === 'checking' ? 'sheet-checking' : 'sheet-done'}
      title={message(locale, STATUS_TITLES[cover])}
      body={cover === 'checking' ? undefined : message(locale, 'purchaseStatus.playingSoon')}
    />
  )
  return (
    <BottomSheet
      testID="rental-sheet"
      visible={target !== null}
      onClose={close}
      locked={verifying}
      closeLabel={message(locale, 'common.close')}
      overlay={overlay}
      style={{ maxHeight: '90%', paddingHorizontal: web.gutter }}
    >
      {target && (
        <SheetBody
          key={target.episodeId}
          target={target}
          onClose={close}
          onRented={onRented}
          onUnlocked={onUnlocked}
          onStatus={setStatus}
        />
      )}
    </BottomSheet>
  )
}

const STATUS_TITLES = {
  checking: 'purchaseStatus.checking',
  RENTAL: 'purchaseStatus.rentedDone',
  OWNED: 'purchaseStatus.ownedDone',
} as const
