import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useToast } from '@/design/toast/useToast'
import { screenReader } from '@/platform/screenReader'
import { autoRentNotCharged } from '@/rules/rentals/autoRentReason'
import type { RentalCharge } from './loadRentalCharge'
import { useChargeFormatter } from './parts/useChargeFormatter'
import { rentalFailureReason } from './useInstantRent'

/** Returns functions that report the result of a rental to a viewer who may have left the page. */
export function useRentalToasts() {
  const { locale } = useVorda()
  const toast = useToast()
  const say = useChargeFormatter()
  return {
    /**
     * Shows a toast if the viewer has left the page. Otherwise `ChargeToast` shows the charge, but screen
     * readers don't read it, so the charge is announced here.
     */
    onRented(charge: RentalCharge, title: string, isVisible = false) {
      if (isVisible) screenReader.announce(say(charge))
      else toast(`${title} · ${say(charge)}`)
    },
    onFailed(title: string, failure: unknown) {
      const reason = rentalFailureReason(failure)
      toast(`${title} · ${reason ? autoRentNotCharged(locale, reason) : errorMessage(failure, locale)}`)
    },
  }
}
