import { useLocalSearchParams } from 'expo-router'
import { coinTarget } from '@/rules/rentals/coinTarget'
import { laterPage } from '@/shell/laterPage'

const CoinsScreen = laterPage(pages => pages.CoinsScreen)

export default function CoinsRoute() {
  const { need, title, thanksEpisode } = useLocalSearchParams()
  return <CoinsScreen target={coinTarget(need, title, thanksEpisode)} />
}
