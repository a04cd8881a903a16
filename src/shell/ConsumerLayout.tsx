import { Tabs, type BottomTabBarProps } from 'expo-router/js-tabs'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { web } from '@/design/theme'
import { ConsumerTabBar } from '@/frame/ConsumerTabBar'
import { topZoomPageLevel, nextPageLevel } from '@/frame/zoom/zoomValues'
import { screenLayout } from './screenLayout'

const SCREENS = { title: 'VORDA', headerShown: false, sceneStyle: { backgroundColor: web.canvas } }

const tabBar = (props: BottomTabBarProps) => <ConsumerTabBar {...props} />

/** The three tabs. They are hidden while a page that has opened out of a card covers them. */
export function ConsumerLayout() {
  const [pageLevel] = useState(nextPageLevel)
  const tabsStyle = useAnimatedStyle(() => ({ opacity: topZoomPageLevel.get() > pageLevel ? 0 : 1 }))
  return (
    <Animated.View style={[styles.whole, tabsStyle]}>
      <CapsuleTabs />
    </Animated.View>
  )
}

const CapsuleTabs = () => (
  <Tabs screenOptions={SCREENS} screenLayout={screenLayout} tabBar={tabBar}>
    <Tabs.Screen name="index" />
    <Tabs.Screen name="clips" />
    <Tabs.Screen name="library" />
  </Tabs>
)

const styles = StyleSheet.create({ whole: { flex: 1 } })
