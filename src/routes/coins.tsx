import { useLocalSearchParams } from 'expo-router'
import { coinTarget } from '@/rules/rentals/coinTarget'
import { lazyPage } from '@/shell/lazyPage'

const CoinsScreen = lazyPage(pages => pages.CoinsScreen)

export default function CoinsRoute() {
  const { need, title, thanksEpisode } = useLocalSearchParams()
  return <CoinsScreen target={coinTarget(need, title, thanksEpisode)} />
}
