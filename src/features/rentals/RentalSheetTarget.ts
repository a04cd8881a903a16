import type { AutoRentReason } from '@/rules/rentals/autoRentReason'

/** The episode that the rental sheet is open for. */
export interface RentalSheetTarget {
  workId: string
  workSlug: string
  workTitle: string
  episodeId: string
  episodeTitle: string
  /** How the question names it, such as "Episode 4". */
  item?: string
  /** The request that found it locked; under another one the sheet is void. */
  key: string
  /** Why it was not rented without a question. */
  reason: AutoRentReason | null
  /** What that may have cost nevertheless, where no answer came. */
  unanswered: number | null
}
