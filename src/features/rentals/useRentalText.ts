import { useVorda } from '@/client/useVorda'
import { dotsHeld } from '@/copy/format'
import { phrase } from '@/rules/phrase'
import { RENTAL_SHEET_TEXTS, type RentalSheetText } from '@/rules/rentals/rentalSheetTexts'

/** The words around rentals in the viewer's language. */
export function useRentalText() {
  const { locale } = useVorda()
  return (name: RentalSheetText, values?: Readonly<Record<string, string | number>>) =>
    dotsHeld(phrase(RENTAL_SHEET_TEXTS[name], locale, values))
}
