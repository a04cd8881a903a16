import { useLocalSearchParams } from 'expo-router'
import { WatchVideoScreen } from '@/features/watch/screens/WatchVideoScreen'

export default function WatchVideoRoute() {
  const { id, work = '' } = useLocalSearchParams<'/watch/video/[id]', { work?: string }>()
  return <WatchVideoScreen id={id} slug={work} />
}
