import { useLayoutEffect, useRef } from 'react'
import { Text } from 'react-native'
import type { FittedTextProps } from './types'

export type { FittedTextProps } from './types'

/** Browsers can't shrink text to fit a line, so this measures the text and reduces its size. */
export function FittedText({ minimumFontScale = 0.5, children, ...text }: FittedTextProps) {
  const words = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const span = words.current
    const line = span?.parentElement
    if (!span || !line?.parentElement) return
    const fit = () => {
      /**
       * Unlike `offsetWidth`, this is not rounded. Even a fraction of a point too much would cut off a word.
       */
      const widthOf = (element: HTMLElement) => element.getBoundingClientRect().width
      let share = 1
      const draw = () => void (span.style.fontSize = `${Math.round(100 * share)}%`)
      draw()
      /** Letters don't shrink evenly, so the first size may still be too wide. */
      while (share > minimumFontScale && widthOf(span) > widthOf(line)) {
        share = Math.max(minimumFontScale, Math.floor((100 * share * widthOf(line)) / widthOf(span)) / 100)
        draw()
      }
      /** Centres shrunk text, which would otherwise be at the bottom of the line. */
      span.style.verticalAlign = share < 1 ? 'middle' : ''
    }
    fit()
    const room = new ResizeObserver(fit)
    room.observe(line.parentElement)
    return () => room.disconnect()
  })
  return (
    <Text {...text} numberOfLines={1}>
      <span ref={words}>{children}</span>
    </Text>
  )
}
