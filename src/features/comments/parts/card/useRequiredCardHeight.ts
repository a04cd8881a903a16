import { useRef } from 'react'
import { useWindowDimensions } from 'react-native'
import { appText } from '@/design/appStyles'

const VISIBLE_LINES = 5

/**
 * Returns a function to call with the measured heights of a card and its text. The function then calls
 * `onRequired` with the height that the card needs to show five lines of text.
 */
export function useRequiredCardHeight(onRequired: ((height: number) => void) | undefined) {
  const { fontScale } = useWindowDimensions()
  const heights = useRef({ card: 0, text: 0 })
  return (measuredHeights: Partial<typeof heights.current>) => {
    Object.assign(heights.current, measuredHeights)
    const { card, text } = heights.current
    if (card && text) onRequired?.(card - text + VISIBLE_LINES * appText.body.lineHeight * fontScale)
  }
}
