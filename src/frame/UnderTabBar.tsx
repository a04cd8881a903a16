import { useRoute } from 'expo-router'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { BlurredContent } from '@/platform/glass'

interface UnderTabBarProps {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Contains what is visible through the page's translucent tab bar. The bar itself goes outside. */
export function UnderTabBar({ style, children }: UnderTabBarProps) {
  const { key } = useRoute()
  return (
    <BlurredContent page={key} style={style}>
      {children}
    </BlurredContent>
  )
}
