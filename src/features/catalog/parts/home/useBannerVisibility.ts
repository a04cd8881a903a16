import { useState } from 'react'
import type { LayoutRectangle } from 'react-native'

/** Tracks whether any part of the banner at the top of a page is still in the window. */
export function useBannerVisibility() {
  const [visible, setVisible] = useState(true)
  // `offset` is a plain variable, so that scrolling renders the page only when `visible` changes.
  const [banner] = useState(() => {
    let offset = 0
    let bottom: number | null = null
    let wasVisible = true
    const update = () => {
      if (bottom === null) return
      const isVisible = offset < bottom
      if (isVisible !== wasVisible) setVisible(isVisible)
      wasVisible = isVisible
    }
    return {
      onScrollOffset(next: number) {
        offset = next
        update()
      },
      onBannerLayout({ y, height }: Pick<LayoutRectangle, 'y' | 'height'>) {
        bottom = y + height
        update()
      },
    }
  })
  return { visible, ...banner }
}
