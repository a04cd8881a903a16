import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import type { WorkDetail } from '@/contract/works'
import { appLine } from '@/design/appStyles'
import { postPlacementLabel } from '@/rules/channels/workPosts'
import { PostLink } from './parts/post/PostLink'
import { shortDay } from './postTime'
import { usePostCopy } from './usePostCopy'

interface WorkPostRowsProps {
  posts: readonly PublicChannelPost[]
  detail: Pick<WorkDetail, 'episodes' | 'specials'>
}

/** The posts about a work, each labelled with the episode that it is about. */
export function WorkPostRows({ posts, detail }: WorkPostRowsProps) {
  const { locale } = useVorda()
  const copy = usePostCopy()
  return (
    <View style={styles.list}>
      {posts.map(post => (
        <View key={post.id} style={styles.row}>
          <PostLink
            post={post}
            meta={`${postPlacementLabel(post, detail, copy, locale)} · ${shortDay(post.createdAt, locale)}`}
          />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { borderTopWidth: appLine.width, borderTopColor: appLine.color },
  row: { borderBottomWidth: appLine.width, borderBottomColor: appLine.color },
})
