import { Artwork } from '@/design/artwork/Artwork'
import type { CardArt } from '../../openFromCard'
import { WORK_POSTER } from './workPoster'

/** The picture of the card that opened the page, filling the poster's box. */
export function CardArtStandIn({ art: { uri, cap, size } }: { art: CardArt }) {
  if (!size) return <Artwork uri={uri} cap="copy" size={WORK_POSTER} style={WORK_POSTER} instant />
  const { width, height } = size
  /** Drawn as large as on the card, it is the file that is there already. */
  const onCard = {
    position: 'absolute',
    width,
    height,
    left: (WORK_POSTER.width - width) / 2,
    top: (WORK_POSTER.height - height) / 2,
    transform: [{ scale: Math.max(WORK_POSTER.width / width, WORK_POSTER.height / height) }],
  } as const
  return <Artwork uri={uri} cap={cap} size={size} style={onCard} instant />
}
