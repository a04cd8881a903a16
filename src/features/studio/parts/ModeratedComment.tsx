import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ask } from '@/client/ask'
import { clearIntent, intentKey } from '@/client/intents'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { formatCount, formatDate, wholeParts } from '@/copy/format'
import { createForms } from '@/design/forms/createForms'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { goTo } from '@/design/navigation/goTo'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { CreatorModerationMenu } from '@/features/comments/CreatorModerationMenu'
import { lookAtComment } from '@/features/comments/lookAtComment'
import { Feedback } from '@/features/creator/Feedback'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioCopy } from '@/features/creator/StudioCopy'
import { StudioField } from '@/features/creator/StudioField'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { useUnderFinger } from '@/platform/underFinger'
import { communityAuthorName } from '@/rules/comments/commentAuthor'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'
import { LIKE_FORMS } from '@/rules/likeForms'
import { useStudio } from '../useStudio'
import { COMMUNITY_WORDS } from './communityWords'

const REPLY_LENGTH = 2000

const replies = createForms<null, { body: string; spoiler: boolean }, CommunityComment>(() => ({
  body: '',
  spoiler: false,
}))

interface ModeratedCommentProps {
  comment: CommunityComment
  /** All that the list holds, with the channel's own replies. */
  listed: readonly CommunityComment[]
  /** Reads the list again. */
  reload: () => Promise<void>
  onReveal: (ids: readonly string[]) => void
  /** Told whether something here would be lost with the page. */
  onUnsaved: (id: string, unsaved: boolean) => void
}

/** A comment as the channel's team answers and moderates it. */
export function ModeratedComment({ comment, listed, reload, onReveal, onUnsaved }: ModeratedCommentProps) {
  const { channel } = useStudio()
  const { viewer, locale } = useVorda()
  const say = useStudioText(COMMUNITY_WORDS)
  const { busy, error, run } = useAction()
  /** The list of comments asks before it goes, like what holds a sheet. */
  const form = useSavedForm(replies, { name: comment.id, source: null, inSheet: true })
  const { body: reply, spoiler } = form.value
  /** A reply that was begun before the last sign-in shows by itself. */
  const [replying, setReplying] = useState(form.unsaved)
  /** What the list held when the reply was sent. */
  const [listedBefore, setListedBefore] = useState(listed)
  const [removed, setRemoved] = useState(false)
  const [parent, setParent] = useState<CommunityComment | null>(null)
  useUnderFinger(replying)

  const { id, parentId, episodeId, state, author, creatorId, thanksCoins, creatorHeart, likeCount } = comment
  const isPublic = state === 'PUBLIC'
  const expectedViewer = viewer?.id
  const unsaved = !removed && (reply !== '' || busy)

  const tell = useEffectEvent((flag: boolean) => onUnsaved(id, flag))
  useEffect(() => {
    if (!unsaved) return undefined
    tell(true)
    return () => tell(false)
  }, [unsaved])

  /** The same text is sent with the same key, so that a lost answer never makes two of it. */
  const intent = `reply:${id}:${spoiler}:${reply}`

  async function beginAnew() {
    form.show(null)
    await clearIntent(viewer?.id ?? '', intent).catch(() => {}) // the reply is there: its key finds it again
    setReplying(false)
  }

  /** A reply that was posted without an answer shows in a later reading. */
  const isPosted = (one: CommunityComment) =>
    one.parentId === id &&
    one.creatorId !== null &&
    one.body === reply.trim() &&
    listedBefore.every(before => before.id !== one.id)
  const isPostedAtLast = error !== null && listed.some(isPosted)
  const settle = useEffectEvent(() => void run(beginAnew))
  useEffect(() => {
    if (isPostedAtLast) settle()
  }, [isPostedAtLast])

  if (removed) return null

  const heart = () =>
    run(async () => {
      const hearted = !creatorHeart
      await ask<'setCreatorHeart'>(`/api/beta/comments/${id}/creator-heart`, {
        body: { hearted },
        expectedViewer,
        ifLost: lookAtComment(id, expectedViewer, held => (held?.creatorHeart === hearted ? held : null)),
      })
      await reload()
    })

  const moderate = () =>
    run(async () => {
      const reason = isPublic ? 'Hidden by channel owner' : 'Restored by channel owner'
      const body = { hidden: isPublic, scope: 'CHANNEL', reason } as const
      await ask<'moderateComment'>(`/api/beta/comments/${id}/moderation`, {
        body,
        expectedViewer,
        ifLost: lookAtComment(id, expectedViewer, held =>
          (held?.state === 'PUBLIC') === isPublic ? null : { id, ...body },
        ),
      })
      await reload()
    })

  const viewParent = (reveal: boolean) =>
    run(async () => {
      if (!parentId) return
      const query = reveal ? (`?revealIds=${parentId}` as const) : ''
      setParent(await ask<'communityComment'>(`/api/beta/comments/${parentId}${query}`, { expectedViewer }))
    })

  const send = () =>
    run(async () => {
      if (!viewer || !reply.trim()) return
      setListedBefore(listed)
      const idempotencyKey = await intentKey(viewer.id, intent)
      await ask<'createComment' | 'createClipComment' | 'createPostComment'>(
        `${commentThreadPath(commentThreadOf(comment))}/comments`,
        {
          body: { body: reply, spoiler, idempotencyKey, parentId: id, asCreator: true, anchor: null },
          expectedViewer,
          ifLost: 'sendAgain',
        },
      )
      await beginAnew()
      await reload()
    })

  const name = creatorId ? say('creator', { name: channel.name }) : communityAuthorName(author, locale)
  const replyAs = say('replyAs', { name: channel.name })

  return (
    <StudioCard testID={`comment-${id}`}>
      <View style={styles.head}>
        <View style={styles.author}>
          <StudioCopy
            muted
          >{`${name} · ${wholeParts(formatDate(comment.createdAt, locale, {}))}`}</StudioCopy>
        </View>
        <CreatorModerationMenu
          comment={comment}
          channelId={channel.id}
          role={channel.role}
          onDeleted={() => {
            setRemoved(true)
            void reload()
          }}
        />
      </View>
      {thanksCoins !== null && <StudioCopy>{say('thanks', { coins: thanksCoins })}</StudioCopy>}
      {!isPublic && <StudioCopy muted>{say('notPublic')}</StudioCopy>}
      {isPublic && comment.spoilerHidden && (
        <StudioButton compact onPress={() => onReveal([parentId ?? id, id])}>
          {say('showSpoiler')}
        </StudioButton>
      )}
      {isPublic && !comment.spoilerHidden && comment.body !== null && <StudioCopy>{comment.body}</StudioCopy>}
      <StudioCopy muted>{formatCount(likeCount, LIKE_FORMS, locale)}</StudioCopy>
      {(!!episodeId || !!parentId) && (
        <View style={styles.links}>
          {!!episodeId && (
            <StudioButton variant="quiet" onPress={() => goTo(`/watch/${episodeId}`)}>
              {say('viewEpisode')}
            </StudioButton>
          )}
          {!!parentId && (
            <StudioButton variant="quiet" disabled={busy} onPress={() => void viewParent(false)}>
              {say('viewOriginal')}
            </StudioButton>
          )}
        </View>
      )}
      {parent && (
        <StudioCard>
          {parent.spoilerHidden ? (
            <StudioButton variant="quiet" onPress={() => void viewParent(true)}>
              {say('showOriginalSpoiler')}
            </StudioButton>
          ) : (
            <StudioCopy>{parent.body ?? say('originalGone')}</StudioCopy>
          )}
          <StudioButton variant="quiet" onPress={() => setParent(null)}>
            {say('closeOriginal')}
          </StudioButton>
        </StudioCard>
      )}
      <View style={styles.actions}>
        {isPublic && (
          <StudioButton compact testID={`comment-heart-${id}`} disabled={busy} onPress={() => void heart()}>
            {say(creatorHeart ? 'unheart' : 'heart')}
          </StudioButton>
        )}
        {isPublic && !parentId && (
          <StudioButton compact testID={`comment-reply-${id}`} onPress={() => setReplying(!replying)}>
            {replyAs}
          </StudioButton>
        )}
        {channel.role === 'OWNER' && (
          <StudioButton
            compact
            testID={`comment-moderate-${id}`}
            disabled={busy}
            onPress={() => void moderate()}
          >
            {say(isPublic ? 'hide' : 'restore')}
          </StudioButton>
        )}
      </View>
      {replying && (
        <>
          <StudioField
            multiline
            testID={`comment-body-${id}`}
            label={replyAs}
            value={reply}
            onChange={body => form.change(before => ({ ...before, body }))}
            maxLength={REPLY_LENGTH}
            disabled={busy}
          />
          <Toggle
            label={say('spoiler')}
            value={spoiler}
            onChange={on => form.change(before => ({ ...before, spoiler: on }))}
            disabled={busy}
          />
          <StudioButton
            variant="primary"
            compact
            testID={`comment-send-${id}`}
            disabled={busy || !reply.trim()}
            onPress={() => void send()}
          >
            {say('send')}
          </StudioButton>
        </>
      )}
      <Feedback error={error} busy={busy} />
    </StudioCard>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  author: { flex: 1 },
  links: { flexDirection: 'row', flexWrap: 'wrap', columnGap: theme.space[16] },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
