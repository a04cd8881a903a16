import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/laterPage'

const WatchScreen = laterPage(pages => pages.WatchScreen)

export default function WatchRoute() {
  const { id } = useLocalSearchParams<'/watch/[id]'>()
  return <WatchScreen id={id} />
}
