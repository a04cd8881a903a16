import { useState } from 'react'
import type { LayoutRectangle } from 'react-native'

/** Tracks whether any part of the banner at the top of a page is still in the window. */
export function useBannerVisibility() {
  const [visible, setVisible] = useState(true)
  const [banner] = useState(() => {
    let offset = 0
    let bottom: number | null = null
    let shown = true
    const look = () => {
      if (bottom === null || shown === offset < bottom) return
      shown = !shown
      setVisible(shown)
    }
    return {
      onScrollOffset(next: number) {
        offset = next
        look()
      },
      onBannerLayout({ y, height }: Pick<LayoutRectangle, 'y' | 'height'>) {
        bottom = y + height
        look()
      },
    }
  })
  return { visible, ...banner }
}
