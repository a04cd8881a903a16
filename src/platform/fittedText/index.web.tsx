import { useLayoutEffect, useRef } from 'react'
import { Text } from 'react-native'
import type { FittedTextProps } from './types'

export type { FittedTextProps } from './types'

/** Browsers only cut what is too long, so the words are measured against their line. */
export function FittedText({ minimumFontScale = 0.5, children, ...text }: FittedTextProps) {
  const words = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const span = words.current
    const line = span?.parentElement
    if (!span || !line?.parentElement) return
    const fit = () => {
      span.style.fontSize = '100%'
      const share = Math.min(1, Math.max(minimumFontScale, line.clientWidth / span.offsetWidth))
      span.style.fontSize = `${Math.floor(100 * share)}%`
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
