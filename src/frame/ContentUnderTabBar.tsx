import { useRoute } from 'expo-router'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { BlurredContent } from '@/platform/glass'

interface ContentUnderTabBarProps {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Wraps the content that shows through the page's translucent tab bar. Render the bar itself outside. */
export function ContentUnderTabBar({ style, children }: ContentUnderTabBarProps) {
  const { key } = useRoute()
  return (
    <BlurredContent page={key} style={style}>
      {children}
    </BlurredContent>
  )
}
