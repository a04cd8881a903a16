import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { confirmDiscard } from '@/design/forms/confirmDiscard'
import { useLeaveGuard } from '@/design/forms/useLeaveGuard'
import { theme } from '@/design/theme'
import { ChannelCommentBlocks } from '@/features/comments/ChannelCommentBlocks'
import { StudioButton } from '@/features/creator/StudioButton'
import { Choose } from '@/features/creator/Choose'
import { StudioText } from '@/features/creator/StudioText'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RefreshButton } from '@/features/creator/RefreshButton'
import { useStudioText } from '@/features/creator/useStudioText'
import { COMMUNITY_WORDS } from '../parts/communityWords'
import { ModeratedComment } from '../parts/ModeratedComment'
import { StudioLinks } from '../StudioLinks'
import { useStudio } from '../useStudio'

const PAGE_SIZE = 20
/** The service reveals at most this many comments in one request. */
const MAX_REVEALED = 50

/** Shows the comments on a channel's content, to reply to them and moderate them. */
export function CommunityScreen() {
  const { channel } = useStudio()
  const { locale } = useVorda()
  const say = useStudioText(COMMUNITY_WORDS)
  const [filter, setFilter] = useState('ALL')
  const [offset, setOffset] = useState(0)
  const [revealedIds, setRevealedIds] = useState<readonly string[]>([])
  // The ids of comments with an unsent reply. Leaving the page asks once for all of them.
  const [unsavedIds, setUnsavedIds] = useState<ReadonlySet<string>>(new Set())
  useLeaveGuard(unsavedIds.size > 0, { outcome: 'isLost' })

  const isOwner = channel.role === 'OWNER'
  const query = new URLSearchParams({
    visibility: filter === 'HIDDEN' ? 'HIDDEN' : 'PUBLIC',
    response: filter === 'UNANSWERED' ? 'UNANSWERED' : 'ALL',
    offset: String(offset),
    limit: String(PAGE_SIZE),
    ...(revealedIds.length > 0 && { revealIds: revealedIds.join(',') }),
  })
  const comments = useRead<'channelComments'>(
    `/api/beta/channels/${channel.id}/comments?${query.toString()}`,
    // This key stays the same while a spoiler loads, so the comments and typed replies stay on the page.
    `${filter} ${offset}`,
  )
  const { data, error, loading, reload } = comments
  const nextOffset = data?.nextOffset ?? null

  /** Runs `show`, which replaces the comments. Asks first if typed replies would be lost. */
  const replaceComments = (show: () => void) => void confirmDiscard(unsavedIds.size > 0, show, locale)

  const changeFilter = (value: string) =>
    replaceComments(() => {
      setFilter(value)
      setOffset(0)
      setRevealedIds([])
    })

  /** Above the service's limit, the spoilers that were revealed first are hidden again. */
  const reveal = (ids: readonly string[]) =>
    setRevealedIds(before => [...new Set([...before, ...ids])].slice(-MAX_REVEALED))

  const markUnsaved = (id: string, isUnsaved: boolean) =>
    setUnsavedIds(before => {
      const after = new Set(before)
      if (isUnsaved) after.add(id)
      else after.delete(id)
      return after
    })

  return (
    <Page head={<StudioLinks />} title={say('title')} testID="studio-community-screen">
      <Choose
        label={say('comments')}
        value={filter}
        options={[
          { value: 'ALL', label: say('all') },
          { value: 'UNANSWERED', label: say('unanswered') },
          ...(isOwner ? [{ value: 'HIDDEN', label: say('hidden') }] : []),
        ]}
        onChange={changeFilter}
      />
      <Feedback error={error} />
      <RefreshButton busy={loading} onPress={() => void reload()}>
        {say('refresh')}
      </RefreshButton>
      <StudioText muted>{say('total', { total: data?.total ?? '—' })}</StudioText>
      {data?.items.map(comment => (
        <ModeratedComment
          key={comment.id}
          comment={comment}
          reload={reload}
          onReveal={reveal}
          onUnsavedChange={markUnsaved}
        />
      ))}
      {data?.items.length === 0 && <StudioText>{say('none')}</StudioText>}
      <View style={styles.pages}>
        <StudioButton
          compact
          disabled={offset === 0 || loading}
          onPress={() => replaceComments(() => setOffset(Math.max(0, offset - PAGE_SIZE)))}
        >
          {say('previous')}
        </StudioButton>
        <StudioButton
          compact
          disabled={nextOffset === null || loading}
          onPress={() => nextOffset !== null && replaceComments(() => setOffset(nextOffset))}
        >
          {say('next')}
        </StudioButton>
      </View>
      {filter === 'HIDDEN' && <StudioText muted>{say('restoreNote')}</StudioText>}
      <ChannelCommentBlocks channelId={channel.id} role={channel.role} />
    </Page>
  )
}

const styles = StyleSheet.create({
  pages: { flexDirection: 'row', gap: theme.space[8] },
})
