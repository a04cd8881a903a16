import { router, useLocalSearchParams } from 'expo-router'
import { ClipsFeedScreen } from '@/features/shorts/ClipsFeedScreen'
import { CardZoomStage } from '@/shell/frame/zoom/CardZoomStage'

export default function ClipRoute() {
  const { slug, clip, zoom } = useLocalSearchParams<'/clips/[slug]', { clip?: string; zoom?: string }>()
  function leave() {
    if (router.canGoBack()) router.back()
    else router.replace(clip ? `/work/${slug}` : '/')
  }
  return (
    <CardZoomStage zoomKey={clip || slug} zoom={zoom} fill hold={0}>
      <ClipsFeedScreen start={clip} onClose={leave} />
    </CardZoomStage>
  )
}
