type Pictured = Readonly<{
  thumbnailUrl?: string | null
  blurredThumbnailUrl?: string | null
  ageLocked?: boolean
}>

/** The picture of a video on a card; one that this viewer may not see yet gives way to that of its work. */
export const cardThumbnail = (
  { thumbnailUrl, blurredThumbnailUrl, ageLocked }: Pictured,
  artwork: string | null,
): string | null => blurredThumbnailUrl || (!ageLocked && thumbnailUrl) || artwork
