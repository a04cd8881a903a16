import { Artwork } from '@/design/artwork/Artwork'
import type { CardArt } from '../../openFromCard'
import { useWorkPosterLayout, WORK_POSTER } from './useWorkPosterLayout'

/** The picture of the card that opened the page, filling the poster's box. */
export function CardArtStandIn({ art: { uri, cap, size } }: { art: CardArt }) {
  const { size: poster } = useWorkPosterLayout()
  if (!size) return <Artwork uri={uri} cap="copy" size={WORK_POSTER} style={poster} instant />
  const { width, height } = size
  // The picture has the same size and `cap` as on the card, so it comes from the cache. `scale` makes it fill
  // the poster.
  const pictureStyle = {
    position: 'absolute',
    width,
    height,
    left: (poster.width - width) / 2,
    top: (poster.height - height) / 2,
    transform: [{ scale: Math.max(poster.width / width, poster.height / height) }],
  } as const
  return <Artwork uri={uri} cap={cap} size={size} style={pictureStyle} instant />
}
