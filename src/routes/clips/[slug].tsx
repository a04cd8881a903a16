import { router, useLocalSearchParams } from 'expo-router'
import { PendingScreen } from '@/shell/frame/PendingScreen'
import { CardZoomStage } from '@/shell/frame/zoom/CardZoomStage'

export default function ClipRoute() {
  const { slug, clip, zoom } = useLocalSearchParams<'/clips/[slug]', { clip?: string; zoom?: string }>()
  function leave() {
    if (router.canGoBack()) router.back()
    else router.replace(clip ? `/work/${slug}` : '/')
  }
  return (
    <CardZoomStage zoomKey={clip || slug} zoom={zoom} fill hold={0}>
      <PendingScreen onClose={leave} />
    </CardZoomStage>
  )
}
