import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { formatCount, formatDate, noBreakWithinParts } from '@/copy/format'
import { goTo } from '@/design/navigation/goTo'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { CreatorModerationMenu } from '@/features/comments/CreatorModerationMenu'
import { Feedback } from '@/features/creator/Feedback'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { studioStyles } from '@/features/creator/studioStyles'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { useTapGuard } from '@/platform/tapGuard'
import { communityAuthorName } from '@/rules/comments/commentAuthor'
import { LIKE_COUNT_FORMS } from '@/rules/likeForms'
import { useStudio } from '../useStudio'
import { COMMUNITY_WORDS } from './communityWords'
import { useChannelReply } from './useChannelReply'

const REPLY_LENGTH = 2000

interface ModeratedCommentProps {
  comment: CommunityComment
  /** Reloads the list of comments. */
  reload: () => Promise<void>
  onReveal: (ids: readonly string[]) => void
  /**
   * Called with true when the viewer starts a reply to the comment, and with false when the reply is sent or
   * deleted.
   */
  onUnsavedChange: (id: string, unsaved: boolean) => void
}

/** Shows a comment to the channel's team, who can reply to it, like it or hide it. */
export function ModeratedComment({ comment, reload, onReveal, onUnsavedChange }: ModeratedCommentProps) {
  const { channel } = useStudio()
  const { locale } = useVorda()
  const ask = useAsk()
  const say = useStudioText(COMMUNITY_WORDS)
  const { busy, error, run } = useAction()
  const reply = useChannelReply({ comment, reload, run })
  const [isRemoved, setIsRemoved] = useState(false)
  const [parent, setParent] = useState<CommunityComment | null>(null)
  useTapGuard(reply.open)

  const { id, parentId, episodeId, state, author, creatorId, thanksCoins, creatorHeart, likeCount } = comment
  const isPublic = state === 'PUBLIC'
  // True also while a request runs, so that leaving the page asks first.
  const hasUnsavedChange = !isRemoved && (reply.body !== '' || busy)

  const reportUnsaved = useEffectEvent((isUnsaved: boolean) => onUnsavedChange(id, isUnsaved))
  useEffect(() => {
    if (!hasUnsavedChange) return undefined
    reportUnsaved(true)
    return () => reportUnsaved(false)
  }, [hasUnsavedChange])

  if (isRemoved) return null

  const toggleHeart = () =>
    run(async () => {
      const hearted = !creatorHeart
      await ask<'setCreatorHeart'>(`/api/beta/comments/${id}/creator-heart`, {
        body: { hearted },
        ifLost: 'sendAgain',
      })
      await reload()
    })

  const toggleHidden = () =>
    run(async () => {
      // The service requires a reason. The app never shows it.
      const reason = isPublic ? 'Hidden by channel owner' : 'Restored by channel owner'
      const body = { hidden: isPublic, scope: 'CHANNEL', reason } as const
      await ask<'moderateComment'>(`/api/beta/comments/${id}/moderation`, { body, ifLost: 'sendAgain' })
      await reload()
    })

  /** For a reply, also reveals the original comment in the list. */
  const revealSpoiler = () => onReveal(parentId ? [parentId, id] : [id])

  const showParent = ({ reveal = false } = {}) =>
    run(async () => {
      if (!parentId) return
      const query = reveal ? (`?revealIds=${parentId}` as const) : ''
      setParent(await ask<'communityComment'>(`/api/beta/comments/${parentId}${query}`))
    })

  // `creatorId` is set when the channel itself wrote the comment.
  const authorName = creatorId ? say('creator', { name: channel.name }) : communityAuthorName(author, locale)
  const replyLabel = say('replyAs', { name: channel.name })

  return (
    <StudioCard testID={`comment-${id}`}>
      <View style={styles.head}>
        <View style={styles.author}>
          <StudioText
            muted
          >{`${authorName} · ${noBreakWithinParts(formatDate(comment.createdAt, locale, {}))}`}</StudioText>
        </View>
        <CreatorModerationMenu
          comment={comment}
          channelId={channel.id}
          role={channel.role}
          onDeleted={() => {
            setIsRemoved(true)
            void reload()
          }}
        />
      </View>
      {thanksCoins !== null && <StudioText>{say('thanks', { coins: thanksCoins })}</StudioText>}
      {!isPublic && <StudioText muted>{say('notPublic')}</StudioText>}
      {isPublic && comment.spoilerHidden && (
        <StudioButton compact onPress={revealSpoiler}>
          {say('showSpoiler')}
        </StudioButton>
      )}
      {isPublic && !comment.spoilerHidden && comment.body !== null && <StudioText>{comment.body}</StudioText>}
      <StudioText muted>{formatCount(likeCount, LIKE_COUNT_FORMS, locale)}</StudioText>
      {(!!episodeId || !!parentId) && (
        <View style={styles.links}>
          {!!episodeId && (
            <StudioButton variant="quiet" onPress={() => goTo(`/watch/${episodeId}`)}>
              {say('viewEpisode')}
            </StudioButton>
          )}
          {!!parentId && (
            <StudioButton variant="quiet" disabled={busy} onPress={() => void showParent()}>
              {say('viewOriginal')}
            </StudioButton>
          )}
        </View>
      )}
      {parent && (
        <StudioCard>
          {parent.spoilerHidden ? (
            <StudioButton variant="quiet" onPress={() => void showParent({ reveal: true })}>
              {say('showOriginalSpoiler')}
            </StudioButton>
          ) : (
            <StudioText>{parent.body ?? say('originalGone')}</StudioText>
          )}
          <StudioButton variant="quiet" onPress={() => setParent(null)}>
            {say('closeOriginal')}
          </StudioButton>
        </StudioCard>
      )}
      <View style={studioStyles.row}>
        {isPublic && (
          <StudioButton
            compact
            testID={`comment-heart-${id}`}
            disabled={busy}
            onPress={() => void toggleHeart()}
          >
            {say(creatorHeart ? 'unheart' : 'heart')}
          </StudioButton>
        )}
        {isPublic && !parentId && (
          <StudioButton compact testID={`comment-reply-${id}`} onPress={reply.toggle}>
            {replyLabel}
          </StudioButton>
        )}
        {channel.role === 'OWNER' && (
          <StudioButton
            compact
            testID={`comment-moderate-${id}`}
            disabled={busy}
            onPress={() => void toggleHidden()}
          >
            {say(isPublic ? 'hide' : 'restore')}
          </StudioButton>
        )}
      </View>
      {reply.open && (
        <>
          <StudioField
            multiline
            testID={`comment-body-${id}`}
            label={replyLabel}
            value={reply.body}
            onChange={body => reply.change({ body })}
            maxLength={REPLY_LENGTH}
            disabled={busy}
          />
          <Toggle
            label={say('spoiler')}
            value={reply.spoiler}
            onChange={spoiler => reply.change({ spoiler })}
            disabled={busy}
          />
          <StudioButton
            variant="primary"
            compact
            testID={`comment-send-${id}`}
            disabled={busy || !reply.body.trim()}
            onPress={reply.send}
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
})
