type Pictured = Readonly<{
  thumbnailUrl?: string | null
  blurredThumbnailUrl?: string | null
  ageLocked?: boolean
}>

/**
 * Returns the picture of a video card. For an age-locked video, returns its blurred picture or the work's
 * artwork instead.
 */
export const cardThumbnail = (
  { thumbnailUrl, blurredThumbnailUrl, ageLocked }: Pictured,
  artwork: string | null,
): string | null => blurredThumbnailUrl || (!ageLocked && thumbnailUrl) || artwork
