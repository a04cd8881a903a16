import { Artwork } from '@/design/artwork/Artwork'
import type { CardArt } from '../../openFromCard'
import { useWorkPosterLayout, WORK_POSTER } from './useWorkPosterLayout'

/** The picture of the card that opened the page, filling the poster's box. */
export function CardArtStandIn({ art: { uri, cap, size } }: { art: CardArt }) {
  const { size: poster } = useWorkPosterLayout()
  if (!size) return <Artwork uri={uri} cap="copy" size={WORK_POSTER} style={poster} instant />
  const { width, height } = size
  /** Laid out at the card's size and scaled up, so that the file that the card loaded is used again. */
  const onCard = {
    position: 'absolute',
    width,
    height,
    left: (poster.width - width) / 2,
    top: (poster.height - height) / 2,
    transform: [{ scale: Math.max(poster.width / width, poster.height / height) }],
  } as const
  return <Artwork uri={uri} cap={cap} size={size} style={onCard} instant />
}
