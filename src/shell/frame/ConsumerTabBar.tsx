import type { BottomTabBarProps } from 'expo-router/js-tabs'
import { startTransition, useOptimistic } from 'react'
import { StyleSheet } from 'react-native'
import { afterFrame } from '@/design/navigation/afterFrame'
import { BottomTabs, type TabEntry } from './BottomTabs'
import { isTabName } from './tabs/tabNames'

type ConsumerTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation' | 'descriptors'>

/** The tab bar inside the tabs. */
export function ConsumerTabBar({ state, navigation, descriptors }: ConsumerTabBarProps) {
  const current = state.routes[state.index]
  /** The bar shows the tab of a tap at once, before its page is drawn. */
  const [marked, mark] = useOptimistic(current?.key)
  const entries = state.routes.flatMap(({ key, name }): TabEntry[] => {
    if (!isTabName(name)) return []
    const onPress = () => {
      const press = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true })
      if (key === marked || press.defaultPrevented) return
      startTransition(async () => {
        mark(key)
        await afterFrame()
        /** It would close a page that a notification or a link has opened meanwhile. */
        if (navigation.isFocused()) navigation.navigate(name)
      })
    }
    return [{ key, name, selected: key === marked, onPress }]
  })

  if (!current) return null
  const shorts = current.name === 'clips'
  const style: object = StyleSheet.flatten(descriptors[current.key]?.options.tabBarStyle) ?? {}
  const unwanted = 'display' in style && style.display === 'none'
  return <BottomTabs entries={entries} page={current.key} notice={!shorts} hidden={shorts || unwanted} />
}
