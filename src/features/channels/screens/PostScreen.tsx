import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useCreatorDetail, useWorkDetail } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { Screen } from '@/design/screen/Screen'
import { useOnRefocus } from '@/design/screen/useOnRefocus'
import { Reader } from '../parts/post/Reader'
import { usePostTranslation } from '../parts/post/usePostTranslation'
import { usePostCopy } from '../usePostCopy'

export function PostScreen({ id }: { id: string }) {
  const copy = usePostCopy()
  const read = useRead<'publicChannelPost'>(`/api/beta/channel-posts/${encodeURIComponent(id)}/public`)
  const translation = usePostTranslation(read.data)
  const { post } = translation
  const channel = useCreatorDetail(post?.channel?.handle)
  const work = useWorkDetail(post?.work?.slug)

  // The post waits up to 1.5 seconds for its channel and work, so that the follow button and the spoiler
  // warning appear together with the text.
  const requestsSettled = useRequestsSettled([channel, work], post?.id)

  useOnRefocus(() => void read.reload())

  const isFollowStateKnown =
    !channel.error && channel.data?.id === post?.channel?.id && typeof channel.data?.followed === 'boolean'
  return (
    <Screen testID="post-screen" keepScrollPosition>
      {post && requestsSettled ? (
        <Reader
          key={post.id}
          post={post}
          translation={translation}
          channel={isFollowStateKnown ? channel.data : null}
          work={work.data}
          // Also true after a failure other than 404, so that the spoiler warning still appears.
          workPending={!work.data && work.status !== 404}
          read={read}
        />
      ) : read.status === 404 ? (
        <EmptyShowcase art="search" title={copy.notFound} />
      ) : (
        // The post is loading, or it has loaded and waits for its channel and work. After a failure,
        // `LoadState` ignores `loading`.
        <LoadState state={{ ...read, loading: true }} />
      )}
    </Screen>
  )
}
