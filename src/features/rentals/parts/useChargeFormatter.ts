import { useWords } from '@/client/useWords'
import { noBreakSeparators, metaLine } from '@/copy/format'
import { RENTAL_SHEET_TEXTS } from '@/rules/rentals/rentalSheetTexts'
import type { RentalCharge } from '../loadRentalCharge'

/** Returns a function that puts a charge into words: the price and, if known, the balance that is left. */
export function useChargeFormatter() {
  const say = useWords(RENTAL_SHEET_TEXTS)
  return ({ coins, balance }: RentalCharge) =>
    noBreakSeparators(metaLine([say('charged', { coins }), balance !== null && say('left', { balance })]))
}
