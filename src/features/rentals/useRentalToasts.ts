import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { useToast } from '@/design/toast/useToast'
import { screenReader } from '@/platform/screenReader'
import { autoRentNotCharged } from '@/rules/rentals/autoRentReason'
import type { RentalCharge } from './chargeOf'
import { useChargeWords } from './parts/useChargeWords'
import { reasonOf } from './useInstantRent'

/** Tells how a rental ended to viewers who have gone on to something else, where nothing else shows it. */
export function useRentalToasts() {
  const { locale } = useVorda()
  const toast = useToast()
  const say = useChargeWords()
  return {
    /** Where the page shows it, that goes over from the lock to the player and can't be read aloud by itself. */
    onRented(charge: RentalCharge, title: string, seen = false) {
      if (seen) screenReader.announce(say(charge))
      else toast(`${title} · ${say(charge)}`)
    },
    onFailed(title: string, failure: unknown) {
      const reason = reasonOf(failure)
      toast(`${title} · ${reason ? autoRentNotCharged(locale, reason) : errorMessage(failure, locale)}`)
    },
  }
}
