import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { theme } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'

/** The size in which a work's poster is asked for, and in which it is drawn where there is room. */
export const WORK_POSTER = { width: 220, height: 330 } as const

/** What else stands between the phone's bars until the button that plays the work has been seen whole. */
const REST = 520
/** With large text the facts about the work take a second line. */
const SECOND_LINE = 40
const SMALLEST = 168

/** One size for the poster, its place and the card's picture over it; smaller where a window is short. */
export function useWorkPoster() {
  const { height: window } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const rest = REST + (useLargeText() ? SECOND_LINE : 0)
  const height = Math.min(WORK_POSTER.height, Math.max(SMALLEST, window - top - bottom - rest))
  const size = { width: Math.round((height * 2) / 3), height }
  return {
    size,
    /** From the top of the page's content. */
    top: height < WORK_POSTER.height ? theme.space[16] : theme.space[32],
    box: { ...size, borderRadius: theme.radius.md, overflow: 'hidden' },
  } as const
}
