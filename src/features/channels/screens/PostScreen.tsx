import { useEffect, useEffectEvent, useRef } from 'react'
import { useCreatorDetail, useWorkDetail } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { usePageInFront } from '@/design/screen/PageInFront'
import { Screen } from '@/design/screen/Screen'
import { Reader } from '../parts/post/Reader'
import { usePostTranslation } from '../parts/post/usePostTranslation'
import { usePostCopy } from '../usePostCopy'

/** One post of a channel. */
export function PostScreen({ id }: { id: string }) {
  const copy = usePostCopy()
  const read = useRead<'publicChannelPost'>(`/api/beta/channel-posts/${encodeURIComponent(id)}/public`)
  const translation = usePostTranslation(read.data)
  const { post } = translation
  const channel = useCreatorDetail(post?.channel?.handle)
  const work = useWorkDetail(post?.work?.slug)

  const inFront = usePageInFront()
  const left = useRef(false)
  const comeBack = useEffectEvent(() => void read.reload())
  useEffect(() => {
    if (!inFront) return
    if (left.current) comeBack()
    return () => void (left.current = true)
  }, [inFront])

  const followable =
    !channel.error && channel.data?.id === post?.channel?.id && typeof channel.data?.followed === 'boolean'
  return (
    <Screen testID="post-screen">
      {post ? (
        <Reader
          key={post.id}
          post={post}
          translation={translation}
          channel={followable ? channel.data : null}
          work={work.data}
          read={read}
        />
      ) : read.status === 404 ? (
        <EmptyShowcase art="search" title={copy.notFound} />
      ) : (
        <LoadState state={read} />
      )}
    </Screen>
  )
}
