import { StyleSheet, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { message } from '@/copy/message'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { Reveal } from '@/design/skeleton/Reveal'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { feedWords } from '@/rules/channels/postWords'
import { phrase } from '@/rules/phrase'
import { creatorCenterPath, StudioAction } from './parts/ChannelSection'
import { Post } from './Post'

/** A channel's posts, newest first. */
export function ChannelFeed({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  const feed = usePages<'publicChannelPosts'>(
    start => `/api/beta/channels/${encodeURIComponent(channel.id)}/public-posts?offset=${start}&limit=20`,
  )
  const { rows, complete, status, more: loadMore } = feed
  // All posts calculate their ages from the same time, so that the ages match.
  const now = useNow()
  const hasNoPosts = (complete && rows.length === 0) || status === 404
  if (hasNoPosts) return <NoPosts channel={channel} />
  return (
    <View>
      <Reveal ready={rows.length > 0}>
        <View style={styles.posts}>
          {rows.map((post, index) => (
            <View key={post.id} style={index > 0 && styles.band}>
              <Post channel={channel} post={post} now={now} />
            </View>
          ))}
        </View>
      </Reveal>
      <View style={styles.end}>
        <LoadState
          state={[feed, feed.next]}
          skeleton={rows.length === 0 ? <RowsSkeleton count={2} thumb={36} padded={false} /> : undefined}
        />
        {loadMore && (
          <KButton size="s" onPress={loadMore} layout={styles.more}>
            {message(locale, 'channel.morePosts')}
          </KButton>
        )}
      </View>
    </View>
  )
}

function NoPosts({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  // Null when the viewer can't edit the channel.
  const centerPath = creatorCenterPath(channel)
  return (
    <EmptyShowcase
      art="comments"
      title={phrase(feedWords.empty, locale)}
      action={
        centerPath && (
          <StudioAction href={`${centerPath}/community`} label={phrase(feedWords.write, locale)} />
        )
      }
    >
      {phrase(centerPath ? feedWords.ownHint : feedWords.emptyHint, locale, { name: channel.name })}
    </EmptyShowcase>
  )
}

const styles = StyleSheet.create({
  /** Cancels the page's padding, so that the posts reach the edges of the screen. */
  posts: { marginHorizontal: -web.gutter },
  band: { borderTopWidth: theme.space[8], borderTopColor: web.line },
  end: { paddingTop: theme.space[16], gap: theme.space[16] },
  more: { alignSelf: 'center' },
})
