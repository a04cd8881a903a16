import { use, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'
import { useVorda } from '@/client/useVorda'
import { appColumn } from '@/design/appStyles'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { theme, web } from '@/design/theme'
import { vordaTheme } from '@/design/vordaTheme'
import type { WorkTab } from '@/rules/catalog/workTabs'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { WorkScrollContext } from './workScroll'

export const WORK_TAB_BAR_HEIGHT = vordaTheme.component.tab.base.enabled.root.minHeight

interface WorkTabBarProps {
  tabs: readonly WorkTab[]
  activeTab: WorkTab | null
  /** The tab whose panel is rendered. It changes shortly after `activeTab`. */
  shownTab: WorkTab | null
  counts: Readonly<Partial<Record<WorkTab, number | string>>>
  /** Distance of the bar from the top of the page's content, in points; null until measured. */
  top: SharedValue<number | null>
  onTab: (tab: WorkTab) => void
}

/** The tabs of a work. The bar stays at the top of the window while its panel scrolls under it. */
export function WorkTabBar({ tabs, activeTab, shownTab, counts, top, onTab }: WorkTabBarProps) {
  const { locale } = useVorda()
  const scroll = use(WorkScrollContext)
  const y = scroll?.y

  const pinnedStyle = useAnimatedStyle(() => {
    const tabBarTop = top.get()
    return { transform: [{ translateY: y && tabBarTop !== null ? Math.max(0, y.get() - tabBarTop) : 0 }] }
  })

  function scrollToPanel() {
    const tabBarTop = top.get()
    if (scroll && tabBarTop !== null && scroll.offset() > tabBarTop) scroll.scrollTo(tabBarTop)
  }
  // The pressed tab, until its panel is rendered. Only then does the page scroll to the panel's top,
  // otherwise the previous panel would visibly move.
  const pressedTab = useRef<WorkTab>(null)
  const handlePanelShown = useEffectEvent((panel: WorkTab | null) => {
    if (panel && panel === pressedTab.current) scrollToPanel()
    pressedTab.current = null
  })
  useLayoutEffect(() => handlePanelShown(shownTab), [shownTab])

  function selectTab(tab: WorkTab) {
    onTab(tab)
    if (tab === shownTab) scrollToPanel()
    pressedTab.current = tab === shownTab ? null : tab
  }

  return (
    <Animated.View style={[styles.bar, pinnedStyle]}>
      <KTabs inset={web.gutter} layout={appColumn}>
        {tabs.map(tab => (
          <KTab
            key={tab}
            testID={`work-tab-${tab}`}
            accessibilityLabel={contentTerm(tab, locale)}
            selected={tab === activeTab}
            count={counts[tab]}
            onPress={() => selectTab(tab)}
            layout={styles.tab}
          >
            {contentTerm(tab, locale)}
          </KTab>
        ))}
      </KTabs>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  bar: {
    zIndex: 2,
    backgroundColor: web.canvas,
  },
  tab: { flexGrow: 1, paddingHorizontal: theme.space[4] },
})
