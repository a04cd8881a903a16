import { useLocalSearchParams } from 'expo-router'
import { onlyInBrowsers } from '@/platform/webOnly'
import { coinTarget, isOwnTitle } from '@/rules/rentals/coinTarget'
import { lazyPage } from '@/shell/lazyPage'

const CoinsScreen = lazyPage(pages => pages.CoinsScreen)

export default function CoinsRoute() {
  const { need, title, thanksEpisode } = useLocalSearchParams()
  // The page shows the title as the app's own words. On phones, other apps can open it with any title.
  const shownTitle = isOwnTitle(title) ? title : onlyInBrowsers({ title }).title
  return <CoinsScreen target={coinTarget(need, shownTitle, thanksEpisode)} />
}
