import { useWindowDimensions } from 'react-native'
import { appSize, appSpace } from '@/design/appStyles'

export const CARD = {
  poster: appSize.poster,
  episode: appSize.episode,
  clip: appSize.clip,
  gap: appSpace.card,
} as const

/** Widths of the window and of the cards, for laying out a grid. */
export function useCardSizes() {
  const { width } = useWindowDimensions()
  return { width, poster: CARD.poster, episode: CARD.episode, clip: CARD.clip }
}
