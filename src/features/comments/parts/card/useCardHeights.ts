import { useRef } from 'react'
import { useWindowDimensions } from 'react-native'
import { appText } from '@/design/appStyles'

const LINES = 5

/** Takes the heights of a card and of the text in it, and tells in which height five lines can be read. */
export function useCardHeights(onRequired: ((height: number) => void) | undefined) {
  const { fontScale } = useWindowDimensions()
  const heights = useRef({ whole: 0, text: 0 })
  return (measured: Partial<typeof heights.current>) => {
    Object.assign(heights.current, measured)
    const { whole, text } = heights.current
    if (whole && text) onRequired?.(whole - text + LINES * appText.body.lineHeight * fontScale)
  }
}
