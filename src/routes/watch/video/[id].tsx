import { useLocalSearchParams } from 'expo-router'
import { laterPage } from '@/shell/root/laterPage'

const WatchVideoScreen = laterPage(pages => pages.WatchVideoScreen)

export default function WatchVideoRoute() {
  const { id, work = '' } = useLocalSearchParams<'/watch/video/[id]', { work?: string }>()
  return <WatchVideoScreen id={id} slug={work} />
}
