import { router, useNavigation } from 'expo-router'
import { useSingleParams } from '@/design/navigation/useSingleParams'
import { clipStartId } from '@/rules/shorts/clipFeed'
import { CardZoomStage } from '@/frame/zoom/CardZoomStage'
import { lazyPage } from '@/shell/lazyPage'

const ClipsFeedScreen = lazyPage(pages => pages.ClipsFeedScreen, { video: true })

export default function ClipRoute() {
  const { slug = '', clip, zoom } = useSingleParams()
  const navigation = useNavigation()
  // Without a `clip` parameter, the path may contain a clip's id instead of a work's slug.
  const start = clip || (clipStartId(slug) ?? undefined)
  function leave() {
    if (router.canGoBack()) router.back()
    else router.replace(clip ? `/work/${slug}` : '/')
  }
  return (
    <CardZoomStage
      zoomKey={clip || slug}
      zoom={zoom}
      fill
      // The card's picture fades out right after the animation, because this page has no poster below it.
      hold={0}
    >
      <ClipsFeedScreen
        start={start}
        onClose={leave}
        // A swipe already moves the page off the screen, so the navigator must not slide it out again.
        onDropStart={() => navigation.setOptions({ animation: 'fade' })}
      />
    </CardZoomStage>
  )
}
