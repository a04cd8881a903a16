import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import type { ClipFeedItem } from '@/contract/catalog'
import { useLargeScreen } from '@/design/useLargeScreen'
import { PictureView } from '@/platform/picture'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { clipFit } from '@/rules/shorts/clipPager'

/** Size of the video while comments are open. */
export interface ClipVideoSize {
  height: number
  width: number | undefined
  crop: boolean
}

interface ClipVideoProps {
  item: ClipFeedItem
  player: VideoPlayer | null
  /** Null when the video fills the page. */
  box: ClipVideoSize | null
  /**
   * True when the browser blocks autoplay. The poster then stays, as many videos start with a black frame.
   */
  keepPoster: boolean
}

/** The video of a short, covered by its poster until the first frame. */
export function ClipVideo({ item, player, box, keepPoster }: ClipVideoProps) {
  const [firstFrameShown, setFirstFrameShown] = useState(false)
  // When the short loses its player, the poster covers the video again. Otherwise the player could return
  // with a picture of another short.
  if (!player && firstFrameShown) setFirstFrameShown(false)
  const poster = useMediaSource(item.thumbnailUrl ?? item.work.posterUrl, null, 'image')
  const fitInBox = box?.crop ? 'cover' : 'contain'
  // Filling a wider screen would crop too much of a portrait video.
  const fitInPage = useLargeScreen() ? 'contain' : clipFit(item)
  const fit = box ? fitInBox : fitInPage
  return (
    <View
      // Otherwise Android moves the video to another native view when `box` changes, and the picture blinks.
      collapsable={false}
      style={box ? [styles.box, { height: box.height, width: box.width ?? '100%' }] : styles.fill}
    >
      {player && (
        <VideoView
          player={player}
          fit={fit}
          style={styles.fill}
          onFirstFrame={() => setFirstFrameShown(true)}
        />
      )}
      {(!firstFrameShown || keepPoster) && poster && (
        <PictureView sources={imageSources(poster)} fit={fit} style={styles.fill} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  box: { alignSelf: 'center', overflow: 'hidden' },
})
