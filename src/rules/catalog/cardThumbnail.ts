type Pictured = Readonly<{
  thumbnailUrl?: string | null
  blurredThumbnailUrl?: string | null
  ageLocked?: boolean
}>

/**
 * Returns a video card's picture. While the video is age-locked, that is its blurred picture or the work's
 * artwork.
 */
export const cardThumbnail = (
  { thumbnailUrl, blurredThumbnailUrl, ageLocked }: Pictured,
  artwork: string | null,
): string | null => blurredThumbnailUrl || (!ageLocked && thumbnailUrl) || artwork
