import type { BottomTabBarProps } from 'expo-router/js-tabs'
import { startTransition, useEffect, useOptimistic, useState } from 'react'
import { StyleSheet } from 'react-native'
import { afterFrame } from '@/design/navigation/afterFrame'
import { BottomTabs, type TabEntry } from './BottomTabs'
import { isTabName } from './tabs/tabNames'

type ConsumerTabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation' | 'descriptors'>

/** Time in which the viewer can still tap another tab before the bar slides out. */
const SECOND_TAP_MS = 400

/**
 * Returns whether to hide the tab bar. The bar hides with a delay, so that the viewer can still tap another
 * tab, and appears again at once.
 */
function useDelayedHide(shouldHide: boolean): boolean {
  const [isHidden, setIsHidden] = useState(shouldHide)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    // The time starts after the next frame, because a phone that is busy rendering the page handles taps only
    // then.
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setIsHidden(shouldHide), SECOND_TAP_MS)
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [shouldHide])
  return shouldHide && isHidden
}

export function ConsumerTabBar({ state, navigation, descriptors }: ConsumerTabBarProps) {
  const current = state.routes[state.index]
  // Marks the pressed tab at once, before its page is drawn.
  const [selectedKey, selectKey] = useOptimistic(current?.key)
  const entries = state.routes.flatMap(({ key, name }): TabEntry[] => {
    if (!isTabName(name)) return []
    const onPress = () => {
      const event = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true })
      if (key === selectedKey || event.defaultPrevented) return
      startTransition(async () => {
        selectKey(key)
        await afterFrame()
        navigation.navigate(name)
      })
    }
    return [{ key, name, selected: key === selectedKey, onPress }]
  })

  const isShorts = current?.name === 'clips'
  const style: object = StyleSheet.flatten(descriptors[current?.key ?? '']?.options.tabBarStyle) ?? {}
  const isHiddenByPage = 'display' in style && style.display === 'none'
  const hidden = useDelayedHide(isShorts || isHiddenByPage)
  if (!current) return null
  return <BottomTabs entries={entries} page={current.key} notice={!isShorts} hidden={hidden} />
}
