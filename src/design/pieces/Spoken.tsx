import { useEffect } from 'react'
import { AccessibilityInfo, Text, type TextProps } from 'react-native'

/**
 * A sentence that is read aloud as soon as it appears. A live region speaks only of what changes in it, so it would
 * have to stand there before.
 */
export function Spoken({ children, ...rest }: TextProps) {
  const words = typeof children === 'string' ? children : ''
  useEffect(() => {
    if (words) AccessibilityInfo.announceForAccessibility(words)
  }, [words])
  return (
    <Text accessibilityRole="alert" {...rest}>
      {children}
    </Text>
  )
}
