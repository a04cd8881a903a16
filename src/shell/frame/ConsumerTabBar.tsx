import type { BottomTabBarProps } from 'expo-router/js-tabs'
import { StyleSheet } from 'react-native'
import { BottomTabs, type TabEntry } from './BottomTabs'
import { isTabName } from './tabs/tabNames'

type ConsumerTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation' | 'descriptors'>

/** The tab bar inside the tabs. */
export function ConsumerTabBar({ state, navigation, descriptors }: ConsumerTabBarProps) {
  const current = state.routes[state.index]
  const entries = state.routes.flatMap(({ key, name }): TabEntry[] => {
    if (!isTabName(name)) return []
    const selected = key === current?.key
    const onPress = () => {
      const press = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true })
      if (!selected && !press.defaultPrevented) navigation.navigate(name)
    }
    return [{ key, name, selected, onPress }]
  })

  if (!current) return null
  const shorts = current.name === 'clips'
  const style: object = StyleSheet.flatten(descriptors[current.key]?.options.tabBarStyle) ?? {}
  const unwanted = 'display' in style && style.display === 'none'
  return <BottomTabs entries={entries} page={current.key} notice={!shorts} hidden={shorts || unwanted} />
}
