import { useLocalSearchParams } from 'expo-router'
import { PendingScreen } from '@/shell/frame/PendingScreen'
import { CardZoomStage } from '@/shell/frame/zoom/CardZoomStage'

export default function WorkRoute() {
  const { slug, zoom } = useLocalSearchParams<'/work/[slug]', { zoom?: string }>()
  return (
    <CardZoomStage zoomKey={slug} zoom={zoom}>
      <PendingScreen />
    </CardZoomStage>
  )
}
