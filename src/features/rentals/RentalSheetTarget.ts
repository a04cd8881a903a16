/** The episode that the rental sheet is open for. */
export interface RentalSheetTarget {
  workId: string
  workSlug: string
  workTitle: string
  episodeId: string
  episodeTitle: string
  /** The episode's name inside a sentence, such as "Episode 4". Defaults to the title. */
  item?: string
}
