import { Redirect } from 'expo-router'
import { useSingleParams } from '@/design/navigation/useSingleParams'
import { clipStartId } from '@/rules/shorts/clipFeed'
import { CardZoomStage } from '@/frame/zoom/CardZoomStage'
import { lazyPage } from '@/shell/lazyPage'

const WorkScreen = lazyPage(pages => pages.WorkScreen)

export default function WorkRoute() {
  const { slug = '', tab, zoom, clip } = useSingleParams()
  // Shared links to a short use the address of its work.
  const short = clipStartId(clip)
  if (short) return <Redirect href={{ pathname: '/clips/[slug]', params: { slug, clip: short } }} />
  return (
    <CardZoomStage key={slug} zoomKey={slug} zoom={zoom}>
      <WorkScreen slug={slug} tab={tab} />
    </CardZoomStage>
  )
}
