import { useLocalSearchParams } from 'expo-router'
import { CoinsScreen } from '@/features/wallet/screens/CoinsScreen'
import { coinTarget } from '@/rules/rentals/coinTarget'

export default function CoinsRoute() {
  const { need, title, thanksEpisode } = useLocalSearchParams()
  return <CoinsScreen target={coinTarget(need, title, thanksEpisode)} />
}
