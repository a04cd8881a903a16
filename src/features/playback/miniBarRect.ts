import { appNavigation, appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { miniBarHeightFor } from '@/rules/playback/miniBar'

export const MINI_BAR = {
  gap: theme.space[2],
  padding: theme.space[8],
  picture: { width: (48 * 16) / 9, height: 48 },
  title: appText.titleSm,
  work: appText.label,
} as const

const MAX_WIDTH = 400

interface Screen {
  width: number
  height: number
  /** The space that the system's bar takes at the bottom. */
  bottom: number
  overTabs: boolean
  fontScale: number
}

/** Where the mini player lies in the window. */
export function miniBarRect({
  width: windowWidth,
  height: windowHeight,
  bottom,
  overTabs,
  fontScale,
}: Screen) {
  const { gap, padding, picture, title, work } = MINI_BAR
  const width = Math.min(windowWidth - 2 * web.gutter, MAX_WIDTH)
  const lines = title.lineHeight + work.lineHeight
  const height = miniBarHeightFor(fontScale, lines, gap, padding, picture.height + 2 * padding)
  const tabs = overTabs ? appNavigation.height + appNavigation.bottom : 0
  return {
    left: (windowWidth - width) / 2,
    top: windowHeight - (bottom + theme.space[8] + tabs) - height,
    width,
    height,
    radius: appRadius.card,
  }
}
