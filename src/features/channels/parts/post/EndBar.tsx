import { StyleSheet, View } from 'react-native'
import type { PublicChannelPost } from '@/contract/posts'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { ErrorText } from '@/design/pieces/ErrorText'
import { kit, theme, web } from '@/design/theme'
import { sharePublicPath } from '@/features/attribution/sharePublicPath'
import { shareTargetPath } from '@/rules/attribution/shareTargetPath'
import type { PostCopy } from '../../usePostCopy'
import { usePostLike } from '../../usePostLike'
import { PostLikeToggle } from '../PostLikeToggle'

interface EndBarProps {
  post: PublicChannelPost
  title: string
  copy: PostCopy
}

/** The buttons below a post: like, share and report. */
export function EndBar({ post, title, copy }: EndBarProps) {
  const like = usePostLike(post)
  return (
    <View style={styles.bar}>
      <PostLikeToggle
        like={like}
        look="button"
        testID="post-like"
        returnTo={`/post/${encodeURIComponent(post.id)}`}
      />
      <KButton
        size="s"
        accessibilityLabel={`${copy.share} · ${title}`}
        onPress={() => void sharePublicPath(shareTargetPath({ kind: 'post', id: post.id }))}
      >
        <Icon name="share" size={kit.btn.s.icon} color={web.text1} />
        {copy.share}
      </KButton>
      {/* The service takes reports only about comments, so viewers report a post by writing to support. */}
      {!post.editable && (
        <KButton size="s" accessibilityRole="link" onPress={() => goTo('/support')} layout={styles.end}>
          <Icon name="info" size={kit.btn.s.icon} color={web.text1} />
          {copy.report}
        </KButton>
      )}
      {like.error !== '' && <ErrorText style={styles.error}>{like.error}</ErrorText>}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[8] },
  end: { marginLeft: 'auto' },
  error: { width: '100%' },
})
