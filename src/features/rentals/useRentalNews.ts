import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { errorCodeOf } from '@/copy/errorKind'
import { useToast } from '@/design/toast/useToast'
import { autoRentNotCharged, autoRentReasonForCode } from '@/rules/rentals/autoRentReason'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { RentalCharge } from './ChargeToast'

/** Tells how a rental ended to viewers who have gone on to something else, where nothing else shows it. */
export function useRentalNews() {
  const { locale } = useVorda()
  const toast = useToast()
  const text = useWords(RENTAL_SHEET_TEXTS)
  return {
    charged: (title: string, { coins, balance }: RentalCharge) =>
      toast(`${title} · ${text('charged', { coins, balance })}`),
    failed: (title: string, failure: unknown) =>
      toast(`${title} · ${autoRentNotCharged(locale, autoRentReasonForCode(errorCodeOf(failure)))}`),
  }
}
