import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { web } from '@/design/theme'
import { useStore } from '@/features/wallet/StoreProvider'
import { CenterStatus } from './CenterStatus'
import { SheetBody, type SheetBodyProps, type RentalSheetStatus } from './parts/SheetBody'

interface RentalSheetProps extends Pick<SheetBodyProps, 'rental' | 'state'> {
  /** `owned` is true when the sheet found that the episode already belongs to the viewer. */
  onClose: (owned: boolean) => void
}

/**
 * The bottom sheet that rents a locked episode and sells missing coins. It is open while `state.target` is
 * set.
 */
export function RentalSheet({ rental, state, onClose }: RentalSheetProps) {
  const { locale } = useVorda()
  // Set by `SheetBody`, which resets it to null when it unmounts.
  const [status, setStatus] = useState<RentalSheetStatus>(null)
  // While the service verifies a purchase, the sheet can't be closed, so that the viewer sees the result.
  const verifying = useStore()?.verifying === true
  const close = () => {
    const owned = status === 'unlocked'
    if (!verifying) onClose(owned)
  }

  const { target } = state
  const overlay = target && status && status !== 'unlocked' && (
    <CenterStatus
      kind={status === 'checking' ? 'wait' : 'done'}
      testID={status === 'checking' ? 'sheet-checking' : 'sheet-done'}
      title={message(locale, STATUS_TITLES[status])}
      body={status === 'checking' ? undefined : message(locale, 'purchaseStatus.playingSoon')}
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
          rental={rental}
          state={state}
          onClose={close}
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
