import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { WatchComments, type WatchCommentsProps } from '@/features/playback/WatchComments'
import { CoverablePart } from '@/platform/covered'
import { usePinnedScroll } from '../../useWatchScroll'
import { WatchPinnedScroll } from '../../WatchPinnedScroll'
import { ConversationBack } from '../ConversationBack'
import { useFullscreenWindow } from './FullscreenHost'
import type { PlayerPageState } from './usePlayerPage'

interface PlayerPageProps extends Omit<
  WatchCommentsProps,
  'children' | 'onOpenChange' | 'room' | 'sheetHeight' | 'thanksEntry'
> {
  page: PlayerPageState
  /** The video with all that lies over it. */
  stage: ReactNode
  /** Stands right below the video, and stays there. */
  notice?: ReactNode
  /** Lies over the page below the video, in fullscreen over the video. */
  overlay?: ReactNode
  /** Scrolls below the video. */
  children: ReactNode
}

/** The page around a player: the video stays at its top or fills the screen, and the talk about it opens over the rest. */
export function PlayerPage({ page, stage, notice, overlay, children, ...talk }: PlayerPageProps) {
  const { setConversationOpen } = usePinnedScroll()
  const { conversationOpen, fullscreen, landscape, place } = page
  const filling = (
    <>
      {stage}
      {overlay}
    </>
  )
  useFullscreenWindow(
    fullscreen ? { stage: filling, landscape, onClose: () => page.changeFullscreen(false) } : null,
  )
  return (
    <View
      style={styles.fill}
      onLayout={({ nativeEvent }) => page.room.measure('page', nativeEvent.layout.height)}
    >
      <WatchComments
        {...talk}
        onOpenChange={setConversationOpen}
        room={page.room}
        sheetHeight={page.sheetHeight}
      >
        <View style={[styles.stage, place]}>{!fullscreen && stage}</View>
        <CoverablePart covered={conversationOpen} style={styles.fill}>
          {notice}
          <WatchPinnedScroll>{children}</WatchPinnedScroll>
          {!fullscreen && overlay}
        </CoverablePart>
        <ConversationBack room={page.room} />
      </WatchComments>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  stage: { width: '100%', backgroundColor: '#000' },
})
