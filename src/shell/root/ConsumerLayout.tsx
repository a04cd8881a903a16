import { Tabs, type BottomTabBarProps } from 'expo-router/js-tabs'
import { useState, type ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { web } from '@/design/theme'
import { ConsumerTabBar } from '../frame/ConsumerTabBar'
import { coveredBelow, takePlace } from '../frame/zoom/zoomValues'
import { ScreenCover } from './ScreenCover'

const SCREENS = { headerShown: false, sceneStyle: { backgroundColor: web.canvas } }

const coverable = ({ children }: { children: ReactElement }) => <ScreenCover>{children}</ScreenCover>
const tabBar = (props: BottomTabBarProps) => <ConsumerTabBar {...props} />

/** The tabs vanish while a page that grew out of a card covers them. A link may open further ones above it. */
export function ConsumerLayout() {
  const [place] = useState(takePlace)
  const covered = useAnimatedStyle(() => ({ opacity: coveredBelow.get() > place ? 0 : 1 }))
  return (
    <Animated.View style={[styles.whole, covered]}>
      <CapsuleTabs />
    </Animated.View>
  )
}

function CapsuleTabs() {
  const { t } = useVorda()
  const home = t('Home', '홈', 'ホーム', { 'zh-Hant': '首頁', 'zh-Hans': '首页', pt: 'Início', es: 'Inicio' })
  const shorts = t('Shorts', 'Shorts', 'ショート', { 'zh-Hant': '短片', 'zh-Hans': '短片' })
  const collection = t('Collection', '보관함', 'コレクション', {
    'zh-Hant': '收藏',
    'zh-Hans': '收藏',
    pt: 'Coleção',
    es: 'Colección',
  })
  return (
    <Tabs screenOptions={SCREENS} screenLayout={coverable} tabBar={tabBar}>
      <Tabs.Screen name="index" options={{ title: home }} />
      <Tabs.Screen name="clips" options={{ title: shorts }} />
      <Tabs.Screen name="library" options={{ title: collection }} />
    </Tabs>
  )
}

const styles = StyleSheet.create({ whole: { flex: 1 } })
