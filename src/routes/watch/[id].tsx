import { useLocalSearchParams } from 'expo-router'
import { WatchScreen } from '@/features/watch/screens/WatchScreen'

export default function WatchRoute() {
  const { id } = useLocalSearchParams<'/watch/[id]'>()
  return <WatchScreen id={id} />
}
