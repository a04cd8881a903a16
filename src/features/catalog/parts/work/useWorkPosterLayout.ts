import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { theme } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'

/** The size in points at which a work's poster is loaded. It is drawn smaller in a short window. */
export const WORK_POSTER = { width: 220, height: 330 } as const

/** Height in points that the page needs for everything except the poster, down to the play button. */
const OTHER_CONTENT_HEIGHT = 520
/** Extra height with large text, where `WorkMeta` takes a second line. */
const SECOND_LINE_HEIGHT = 40
const MIN_HEIGHT = 168

/**
 * Size and position of a work's poster, its placeholder and the card's picture over it. In a short window the
 * poster shrinks, so that the play button stays visible.
 */
export function useWorkPosterLayout() {
  const { height: windowHeight } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const otherHeight = OTHER_CONTENT_HEIGHT + (useLargeText() ? SECOND_LINE_HEIGHT : 0)
  const availableHeight = windowHeight - top - bottom - otherHeight
  const height = Math.min(WORK_POSTER.height, Math.max(MIN_HEIGHT, availableHeight))
  const isShrunk = height < WORK_POSTER.height
  const size = { width: Math.round((height * 2) / 3), height }
  return {
    size,
    /** Distance from the top of the page's content, in points. */
    top: isShrunk ? theme.space[16] : theme.space[32],
    box: { ...size, borderRadius: theme.radius.md, overflow: 'hidden' },
  } as const
}
