import { useRoute } from 'expo-router'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { GlassGround } from '@/platform/glass'

interface UnderTabBarProps {
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Holds what shines through the tab bar of its page. The bar stands beside it, not inside. */
export function UnderTabBar({ style, children }: UnderTabBarProps) {
  const { key } = useRoute()
  return (
    <GlassGround page={key} style={style}>
      {children}
    </GlassGround>
  )
}
