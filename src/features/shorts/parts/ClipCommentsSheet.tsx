import { Pressable, StyleSheet } from 'react-native'
import { useWords } from '@/client/useWords'
import { WRITING_SCRIM } from '@/design/sheet/sheetLook'
import { CommentsSheet } from '@/features/comments/CommentsSheet'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import { keyboard } from '@/platform/keyboard'
import { clipWords } from '@/rules/shorts/clipWords'
import type { ClipComments } from './useClipComments'

export function ClipCommentsSheet({ comments }: { comments: ClipComments }) {
  const say = useWords(clipWords)
  const { request, open, layoutStore, height, bottom, close } = comments
  const writing = useCommentLayoutValue(layoutStore, state => state.writing === 'comment') && open
  return (
    <>
      {writing && <Pressable aria-hidden onPress={keyboard.dismiss} style={styles.dim} />}
      <CommentsSheet
        askScene
        open={open}
        thread={request?.thread ?? null}
        channel={request?.channel}
        total={request?.total ?? null}
        focus={open ? request?.focus : undefined}
        subtitle={say(request?.thread.kind === 'CLIP' ? 'commentsHere' : 'commentsOfEpisode')}
        height={height}
        bottom={bottom}
        layoutStore={layoutStore}
        onClose={close}
      />
    </>
  )
}

const styles = StyleSheet.create({ dim: { ...StyleSheet.absoluteFill, ...WRITING_SCRIM } })
