import type { BottomTabBarProps } from 'expo-router/js-tabs'
import { startTransition, useEffect, useOptimistic, useState } from 'react'
import { StyleSheet } from 'react-native'
import { afterFrame } from '@/design/navigation/afterFrame'
import { BottomTabs, type TabEntry } from './BottomTabs'
import { isTabName } from './tabs/tabNames'

type ConsumerTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation' | 'descriptors'>

/** Whoever taps two tabs in a row means the second one. */
const SECOND_TAP_MS = 400

/** The bar goes a little after the page that sends it away has come: until then its tabs lie where they were. */
function useGoesLater(unwanted: boolean): boolean {
  const [gone, setGone] = useState(unwanted)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    /** A phone that was busy with the page hears only now of taps made meanwhile. */
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setGone(unwanted), SECOND_TAP_MS)
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [unwanted])
  return unwanted && gone
}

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
        navigation.navigate(name)
      })
    }
    return [{ key, name, selected: key === marked, onPress }]
  })

  const shorts = current?.name === 'clips'
  const style: object = StyleSheet.flatten(descriptors[current?.key ?? '']?.options.tabBarStyle) ?? {}
  const hidden = useGoesLater(shorts || ('display' in style && style.display === 'none'))
  if (!current) return null
  return <BottomTabs entries={entries} page={current.key} notice={!shorts} hidden={hidden} />
}
