import { appNavigation, appRadius, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { miniBarHeightFor } from '@/rules/playback/miniBar'

export const MINI_BAR_LAYOUT = {
  gap: theme.space[2],
  padding: theme.space[8],
  picture: { width: (48 * 16) / 9, height: 48 },
  title: appText.titleSm,
  work: appText.label,
} as const

export const MINI_BAR_MAX_WIDTH = 400

interface Screen {
  width: number
  height: number
  /** Height of the phone's navigation bar. */
  bottom: number
  overTabs: boolean
  /** Height at the bottom that is covered by other floating elements. */
  coveredHeight: number
  fontScale: number
}

export function miniBarHeight(fontScale: number): number {
  const { gap, padding, picture, title, work } = MINI_BAR_LAYOUT
  const textHeight = title.lineHeight + work.lineHeight
  return miniBarHeightFor(fontScale, textHeight, gap, padding, picture.height + 2 * padding)
}

/** Distance from the mini player to the bottom of the window. */
export function miniBarBottom({
  bottom,
  overTabs,
  coveredHeight,
}: Omit<Screen, 'width' | 'height' | 'fontScale'>) {
  const tabBarHeight = overTabs ? appNavigation.height + appNavigation.bottom : 0
  return Math.max(bottom + tabBarHeight, coveredHeight) + theme.space[8]
}

export function miniBarRect({
  width: windowWidth,
  height: windowHeight,
  fontScale,
  ...bottomInsets
}: Screen) {
  const width = Math.min(windowWidth - 2 * web.gutter, MINI_BAR_MAX_WIDTH)
  const height = miniBarHeight(fontScale)
  return {
    left: (windowWidth - width) / 2,
    top: windowHeight - miniBarBottom(bottomInsets) - height,
    width,
    height,
    radius: appRadius.card,
  }
}
