import { createContext } from 'react'
import type { View } from 'react-native'

interface ZoomStage {
  /** Sets the poster to which the card flies. */
  posterView: (view: View) => void
  /** Reports how far the page is scrolled. */
  scrolled: (y: number) => void
  /** Call when the page closes with its own animation, so that it doesn't fly back to its card as well. */
  away: () => void
  /**
   * Call when the page has no poster. The card's picture then fades out right after the opening animation.
   */
  withoutPoster: () => void
  /** True once the opening animation has ended. */
  landed: boolean
}

/** Lets a page take part in its opening animation. Null for a page that opens without one. */
export const ZoomStageTop = createContext<ZoomStage | null>(null)
