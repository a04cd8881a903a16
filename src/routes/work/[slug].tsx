import { useLocalSearchParams } from 'expo-router'
import { WorkScreen } from '@/features/catalog/screens/WorkScreen'
import { CardZoomStage } from '@/shell/frame/zoom/CardZoomStage'

export default function WorkRoute() {
  const { slug, tab, zoom } = useLocalSearchParams<'/work/[slug]', { tab?: string; zoom?: string }>()
  return (
    <CardZoomStage key={slug} zoomKey={slug} zoom={zoom}>
      <WorkScreen slug={slug} tab={tab} />
    </CardZoomStage>
  )
}
