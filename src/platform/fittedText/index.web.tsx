import { useLayoutEffect, useRef } from 'react'
import { Text } from 'react-native'
import type { FittedTextProps } from './types'

export type { FittedTextProps } from './types'

/** Browsers can't shrink text to fit a line, so this measures the text and reduces its size. */
export function FittedText({ minimumFontScale = 0.5, children, ...text }: FittedTextProps) {
  const spanRef = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const span = spanRef.current
    const line = span?.parentElement
    if (!span || !line?.parentElement) return
    const fit = () => {
      /**
       * Unlike `offsetWidth`, this is not rounded. Even a fraction of a point too much would cut off a word.
       */
      const widthOf = (element: HTMLElement) => element.getBoundingClientRect().width
      let scale = 1
      const applyScale = () => void (span.style.fontSize = `${Math.round(100 * scale)}%`)
      applyScale()
      // Letters don't shrink evenly, so the first size may still be too wide.
      while (scale > minimumFontScale && widthOf(span) > widthOf(line)) {
        scale = Math.max(minimumFontScale, Math.floor((100 * scale * widthOf(line)) / widthOf(span)) / 100)
        applyScale()
      }
      // Centres shrunk text, which would otherwise be at the bottom of the line.
      span.style.verticalAlign = scale < 1 ? 'middle' : ''
    }
    fit()
    const observer = new ResizeObserver(fit)
    // The line may be only as wide as its text, so only its parent shows that there is more space.
    observer.observe(line.parentElement)
    return () => observer.disconnect()
  })
  return (
    <Text {...text} numberOfLines={1}>
      <span ref={spanRef}>{children}</span>
    </Text>
  )
}
