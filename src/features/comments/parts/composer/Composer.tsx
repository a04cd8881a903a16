import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { sessionChanged } from '@/client/createApi'
import { useSecureDraft } from '@/client/drafts'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import type { Viewer } from '@/contract/viewer'
import { message, type PlainMessageKey } from '@/copy/message'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { useGoesWithSession } from '@/design/forms/useLeaveGuard'
import { KTextarea } from '@/design/kit/KTextarea'
import { KTextButton } from '@/design/kit/KTextButton'
import { Failure } from '@/design/pieces/Failure'
import { useAction } from '@/design/pieces/useAction'
import { useKeyboardReveal } from '@/design/screen/useKeyboardReveal'
import { kit, theme, web } from '@/design/theme'
import { useIsMounted } from '@/design/useIsMounted'
import { useTitleLines } from '@/design/useLargeText'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { fieldFocus } from '@/platform/fieldFocus'
import { keyboard } from '@/platform/keyboard'
import { useKeyFocus } from '@/platform/keyFocus'
import { screenReader } from '@/platform/screenReader'
import { commentWords } from '@/rules/comments/commentWords'
import { COMMENT_AVATAR_SIZE, CommentAvatar } from '../../CommentAvatar'
import type { CommentComposerProps, PendingComment } from '../../CommentComposer'
import { useRoomToWrite } from '../../useCommentRoom'
import { forgetInterruption, useInterruption } from '../../interrupted'
import { WayToField } from '../useWayToField'
import { ComposerOptions } from './ComposerOptions'
import { PostButton, ThanksEntry } from './ComposerButtons'
import { createPosting, EMPTY_DRAFT, LONGEST_COMMENT, type CommentDraft } from './createPosting'

interface ComposerProps extends CommentComposerProps {
  viewer: Viewer
}

function placeholderOf({ parentId, thread, currentScene, askScene }: ComposerProps): PlainMessageKey {
  if (parentId) return 'commentComposer.writeAReply2'
  if (thread.kind === 'POST') return 'commentComposer.howWasThisPostLeave'
  return currentScene || askScene ? 'commentComposer.howWasThisSceneLeave' : 'commentComposer.addAComment2'
}

/** Writes to one thread as one person. Whatever happens on the way, a comment is posted once. */
export function Composer(props: ComposerProps) {
  const { viewer, thread, creator, parentId, replyName, currentScene, sheet, inputRef } = props
  const { onCancel, onComposerThanks, onPosted, onRestoreParent, onSending } = props
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const titleLines = useTitleLines(1)
  const wayToField = use(WayToField)
  const action = useAction()
  const onTeam = useOnChannelTeam(creator?.id)
  const interruption = useInterruption(thread, sessionEnded => sessionEnded)
  const takeOver = useEffectEvent(() => {
    /** Whoever wrote here a moment ago must not take the empty field for their own. */
    if (interruption.isTakenOver()) void action.run(() => Promise.reject(sessionChanged()))
    forgetInterruption()
  })
  useEffect(() => takeOver(), [])
  const [posting] = useState(() => createPosting(viewer.id, thread))
  const [written, setWritten] = useState(EMPTY_DRAFT)
  const [pending, setPending] = useState<PendingComment | null>(null)
  const { body, spoiler, anchor } = written
  const draft = { ...written, parent: parentId }
  const blank = body.trim() === ''
  useGoesWithSession(!blank, { fate: pending ? 'isOnItsWay' : 'isLost' })
  const place = useRef<View>(null)
  /** A sheet lifts its composer by itself. */
  const roomToWrite = useRoomToWrite('comment')
  const staysAboveKeyboard = useKeyboardReveal(place, roomToWrite.writes && !sheet)
  /** Those who go by keys come to the options from the field, past the button in it. */
  const options = useKeyFocus()
  function change(patch: Partial<CommentDraft>) {
    if (patch.body === '') posting.beginAnew()
    setWritten(before => ({ ...before, ...patch }))
  }

  const isMounted = useIsMounted()
  /** Whoever has gone on meanwhile hears nothing. */
  function wait(next: PendingComment | null) {
    if (!isMounted()) return
    setPending(next)
    onSending(next)
  }

  function tellPosted(comment: CommunityComment, again: boolean) {
    setWritten(EMPTY_DRAFT)
    onPosted(comment, again)
    screenReader.say(words('posted'))
  }

  const post = (sent: CommentDraft) =>
    action.run(async () => {
      wait({ body: sent.body, parentId: sent.parent })
      const again = await posting.isTried(sent)
      const posted = posting.post(sent).then(comment => isMounted() && tellPosted(comment, again))
      await posted.finally(() => wait(null))
    })

  const ready = useSecureDraft(posting.draftId, draft, stored => {
    const restored = posting.restore(stored)
    setWritten(restored)
    onRestoreParent(restored.parent)
    /** Its composer was closed before the answer came. */
    if (posting.isOnItsWay(restored)) void post(restored)
  })

  const writes = roomToWrite.writes || options.inside
  const expanded = !pending && (body !== '' || spoiler || anchor !== null || (sheet === true && writes))
  const offersThanks = onComposerThanks && thread.kind === 'EPISODE' && !parentId && blank && !action.busy
  const channel = onTeam ? creator : undefined
  return (
    <View {...fieldFocus.around} ref={place} onLayout={staysAboveKeyboard} style={styles.composer}>
      {parentId && (
        <View style={[styles.reply, styles.indented]}>
          <Text numberOfLines={titleLines} style={styles.replying}>
            {replyName
              ? message(locale, 'commentComposer.replyingTo', { name: replyName })
              : message(locale, 'commentComposer.replying')}
          </Text>
          <KTextButton
            testID="cancel-reply"
            onPress={() => {
              onCancel()
              wayToField.leadBack(words('replyCancelled'))
            }}
          >
            {message(locale, 'common.cancel')}
          </KTextButton>
        </View>
      )}
      <View style={styles.row}>
        <View style={styles.avatar}>
          <CommentAvatar
            size="composer"
            neutral
            name={channel?.name ?? (viewer.name || '?')}
            imageUrl={channel ? channel.imageUrl : (viewer.profileImageUrl ?? viewer.image)}
          />
        </View>
        <KTextarea
          ref={inputRef}
          testID="comment-field"
          line
          maxLength={LONGEST_COMMENT}
          value={pending ? '' : body}
          editable={!pending}
          placeholder={message(locale, placeholderOf(props))}
          accessibilityLabel={message(
            locale,
            parentId ? 'commentComposer.writeAReply' : 'commentComposer.addAComment',
          )}
          onChangeText={text => {
            if (!roomToWrite.writes) roomToWrite.begin()
            if (!pending) change({ body: text })
          }}
          onFocus={() => {
            if (!wayToField.isComingBack()) roomToWrite.begin()
          }}
          onBlur={roomToWrite.end}
          layout={styles.field}
          action={
            offersThanks ? (
              <View {...options.focusProps}>
                <ThanksEntry onPress={() => onComposerThanks(written)} />
              </View>
            ) : (
              <PostButton
                reply={parentId !== null}
                busy={action.busy}
                disabled={!ready || action.busy || blank}
                onPress={() => {
                  if (sheet) keyboard.dismiss()
                  wayToField.comeBack()
                  void post(draft)
                }}
              />
            )
          }
        />
      </View>
      {expanded && (
        <View {...options.focusProps}>
          <ComposerOptions anchor={anchor} spoiler={spoiler} currentScene={currentScene} onChange={change} />
        </View>
      )}
      {action.error && <Failure style={styles.indented}>{action.error}</Failure>}
    </View>
  )
}

const styles = StyleSheet.create({
  composer: { gap: theme.space[8] },
  indented: { marginLeft: COMMENT_AVATAR_SIZE.composer + theme.space[10] },
  reply: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  replying: { ...appText.label, flex: 1, color: web.text2 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: theme.space[10] },
  /** Beside the last line, in the middle of a single one. */
  avatar: { marginBottom: (kit.input.height - COMMENT_AVATAR_SIZE.composer) / 2 },
  field: { flex: 1 },
})
