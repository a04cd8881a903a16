import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useToast } from '@/design/toast/useToast'
import { screenReader } from '@/platform/screenReader'
import { autoRentNotCharged } from '@/rules/rentals/autoRentReason'
import type { RentalCharge } from './loadRentalCharge'
import { useChargeFormatter } from './parts/useChargeFormatter'
import { rentalFailureReason } from './useInstantRent'

/**
 * Returns functions that report the result of a rental, usually in a toast after the viewer has left the
 * page.
 */
export function useRentalToasts() {
  const { locale } = useVorda()
  const toast = useToast()
  const say = useChargeFormatter()
  return {
    /**
     * While the page is open, `ChargeToast` shows the charge. Screen readers don't read it, so it is
     * announced here.
     */
    onRented(charge: RentalCharge, title: string, seen = false) {
      if (seen) screenReader.announce(say(charge))
      else toast(`${title} · ${say(charge)}`)
    },
    onFailed(title: string, failure: unknown) {
      const reason = rentalFailureReason(failure)
      toast(`${title} · ${reason ? autoRentNotCharged(locale, reason) : errorMessage(failure, locale)}`)
    },
  }
}
