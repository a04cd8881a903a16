import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { appLine } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { theme } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { PostLink } from './parts/post/PostLink'
import { postTime } from './postTime'
import { usePostCopy } from './usePostCopy'

interface EpisodePostsProps {
  /** In the order in which they are shown. */
  posts: readonly PublicChannelPost[]
  /** True to fade the posts in, because they loaded after the page was first shown. */
  reveal?: boolean
}

const MAX_COLLAPSED = 3

/** The channel's posts about an episode, below its row in the episode list. */
export function EpisodePosts({ posts, reveal = false }: EpisodePostsProps) {
  const { locale } = useVorda()
  const copy = usePostCopy()
  const now = useNow()
  // Keeps the first value of `reveal`, because adding `FadingIn` later would mount the rows again.
  const [fadesIn] = useState(reveal)
  const [expanded, setExpanded] = useState(false)
  const hiddenCount = expanded ? 0 : posts.length - MAX_COLLAPSED
  const rows = (
    <View style={styles.block}>
      {posts.slice(0, expanded ? undefined : MAX_COLLAPSED).map(post => (
        <PostLink
          key={post.id}
          post={post}
          meta={`${copy.postKind} · ${postTime(post.createdAt, locale, now)}`}
          lead={<View aria-hidden style={styles.branch} />}
        />
      ))}
      {hiddenCount > 0 && (
        <KTextButton onPress={() => setExpanded(true)} layout={styles.more}>
          {copy.morePosts(hiddenCount)}
        </KTextButton>
      )}
    </View>
  )
  return fadesIn ? <FadingIn>{rows}</FadingIn> : rows
}

const BRANCH_SIZE = 14

const styles = StyleSheet.create({
  block: {
    paddingVertical: theme.space[4],
    borderBottomWidth: appLine.width,
    borderBottomColor: appLine.color,
  },
  /** A line that connects a post to the episode's row above. */
  branch: {
    width: BRANCH_SIZE,
    height: BRANCH_SIZE,
    marginLeft: theme.space[12],
    marginTop: -BRANCH_SIZE,
    borderLeftWidth: appLine.width,
    borderBottomWidth: appLine.width,
    borderColor: appLine.strong,
    borderBottomLeftRadius: theme.space[6],
  },
  more: {
    marginLeft: theme.space[12] + BRANCH_SIZE + theme.space[12],
    paddingVertical: theme.space[8],
  },
})
