import { useLocalSearchParams } from 'expo-router'
import { lazyPage } from '@/shell/lazyPage'

const WatchScreen = lazyPage(pages => pages.WatchScreen)

export default function WatchRoute() {
  const { id } = useLocalSearchParams<{ id: string }>()
  return <WatchScreen id={id} />
}
