import { createContext } from 'react'
import type { View } from 'react-native'

interface ZoomStage {
  /** Tells of the poster that the card lands on, as it stands while no flight moves the page. */
  posterView: (view: View) => void
  /** Tells how far the page is scrolled. */
  scrolled: (y: number) => void
  /** Tells that the page leaves by a motion of its own. */
  away: () => void
  /** Tells that something else stands where the poster would, which the card's picture must not hide. */
  withoutPoster: () => void
  /** Whether the page stands in its place. */
  landed: boolean
}

/** The flight that brings a page; null on a page that came without one. */
export const ZoomStageTop = createContext<ZoomStage | null>(null)
