import { useVorda } from '@/client/useVorda'
import { errorCodeOf } from '@/copy/errorKind'
import { errorMessage } from '@/copy/errorMessage'
import { useToast } from '@/design/toast/useToast'
import { autoRentNotCharged, autoRentReasonForCode } from '@/rules/rentals/autoRentReason'
import { isOwnedAlready } from '@/rules/rentals/purchaseOutcome'
import type { RentalCharge } from './chargeOf'
import { useChargeWords } from './useChargeWords'

/** Tells how a rental ended to viewers who have gone on to something else, where nothing else shows it. */
export function useRentalNews() {
  const { locale } = useVorda()
  const toast = useToast()
  const say = useChargeWords()
  return {
    charged: (title: string, charge: RentalCharge) => toast(`${title} · ${say(charge)}`),
    failed(title: string, failure: unknown) {
      const why = isOwnedAlready(failure)
        ? errorMessage(failure, locale)
        : autoRentNotCharged(locale, autoRentReasonForCode(errorCodeOf(failure)))
      toast(`${title} · ${why}`)
    },
  }
}
