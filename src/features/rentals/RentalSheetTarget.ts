/** The episode that the rental sheet is open for. */
export interface RentalSheetTarget {
  workId: string
  workSlug: string
  workTitle: string
  episodeId: string
  episodeTitle: string
  /** How the question names it, such as "Episode 4". */
  item?: string
}
