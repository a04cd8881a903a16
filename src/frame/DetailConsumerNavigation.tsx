import { router, useRoute, type Href } from 'expo-router'
import { BottomTabs } from './BottomTabs'
import { TAB_NAMES, type TabName } from './tabs/tabNames'

const PATHS: Record<TabName, Href> = {
  index: '/(consumer)',
  clips: '/(consumer)/clips',
  library: '/(consumer)/library',
}

/** The tab bar of a page that has opened over the tabs. Pressing a tab closes the page and opens the tab. */
export function DetailConsumerNavigation() {
  const { key: page } = useRoute()
  const entries = TAB_NAMES.map(name => ({
    key: name,
    name,
    selected: false,
    onPress: () => router.dismissTo(PATHS[name]),
  }))
  return <BottomTabs entries={entries} page={page} />
}
