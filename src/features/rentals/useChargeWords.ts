import { useWords } from '@/client/useWords'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { RentalCharge } from './chargeOf'

/** Says what was charged, and what is left as far as that is known. */
export function useChargeWords() {
  const text = useWords(RENTAL_SHEET_TEXTS)
  return ({ coins, balance }: RentalCharge) =>
    balance === null
      ? text('charged', { coins })
      : `${text('charged', { coins })} · ${text('left', { balance })}`
}
