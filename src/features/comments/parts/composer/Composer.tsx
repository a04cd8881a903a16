import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ask } from '@/client/ask'
import { useSecureDraft, saveSecureDraft } from '@/client/drafts'
import { clearIntent, intentKey, isTried } from '@/client/intents'
import type { CommunityAnchor, CreateCommentInput } from '@/contract/communityInputs'
import type { Viewer } from '@/contract/viewer'
import { message, type PlainMessageKey } from '@/copy/message'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { appText } from '@/design/appStyles'
import { KTextarea } from '@/design/kit/KTextarea'
import { KTextButton } from '@/design/kit/KTextButton'
import { Failure } from '@/design/pieces/Failure'
import { useAction } from '@/design/pieces/useAction'
import { useKeyboardReveal } from '@/design/screen/useKeyboardReveal'
import { kit, theme, web } from '@/design/theme'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { keyboard } from '@/platform/keyboard'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { recordOf } from '@/rules/recordOf'
import { COMMENT_AVATAR_SIZE, CommentAvatar } from '../../CommentAvatar'
import type { CommentComposerProps, PendingComment } from '../../CommentComposer'
import { submitCommentOnce } from '../../submitCommentOnce'
import { useRoomToWrite } from '../../useCommentRoom'
import { anchorOf } from '../../validAnchor'
import { ComposerOptions } from './ComposerOptions'
import { PostButton, ThanksEntry } from './ComposerButtons'

const LONGEST = 2000

interface ComposerProps extends CommentComposerProps {
  viewer: Viewer
  threadKey: string
}

interface Written {
  body: string
  spoiler: boolean
  anchor: CommunityAnchor | null
}

const NOTHING: Written = { body: '', spoiler: false, anchor: null }

function send(thread: CommentThreadRef, body: CreateCommentInput, expectedViewer: string) {
  const path = `${commentThreadPath(thread)}/comments` as '/api/beta/episodes/id/comments'
  return ask<'createComment'>(path, { method: 'POST', body, expectedViewer })
}

function placeholderOf({ parentId, thread, currentScene, askScene }: ComposerProps): PlainMessageKey {
  if (parentId) return 'commentComposer.writeAReply2'
  if (thread.kind === 'POST') return 'commentComposer.howWasThisPostLeave'
  return currentScene || askScene ? 'commentComposer.howWasThisSceneLeave' : 'commentComposer.addAComment2'
}

/** Writes to one thread as one person. Whatever happens on the way, a comment is posted once. */
export function Composer(props: ComposerProps) {
  const { viewer, threadKey, thread, creator, parentId, replyName, currentScene, sheet, inputRef } = props
  const { onCancel, onComposerThanks, onPosted, onRestoreParent, onSending } = props
  const { locale } = useVorda()
  const action = useAction()
  const onTeam = useOnChannelTeam(creator?.id)
  const [written, setWritten] = useState(NOTHING)
  const [focused, setFocused] = useState(false)
  const [pending, setPending] = useState<PendingComment | null>(null)
  const { body, spoiler, anchor } = written
  const place = useRef<View>(null)
  /** A sheet lifts its composer by itself. */
  const staysAboveKeyboard = useKeyboardReveal(place, focused && !sheet)
  const roomToWrite = useRoomToWrite('comment')
  const change = (patch: Partial<Written>) => setWritten(before => ({ ...before, ...patch }))

  const draftId = `comment:${viewer.id}:${threadKey}`
  const ready = useSecureDraft(draftId, { body, spoiler, parent: parentId, anchor }, stored => {
    const draft = recordOf(stored) ?? {}
    const text = typeof draft.body === 'string' && draft.body.length <= LONGEST ? draft.body : ''
    setWritten({ body: text, spoiler: draft.spoiler === true, anchor: anchorOf(draft.anchor) })
    if (draft.parent === null || typeof draft.parent === 'string') onRestoreParent(draft.parent)
  })

  const here = useRef(true)
  useEffect(() => {
    here.current = true
    return () => void (here.current = false)
  }, [])
  const settle = (next: PendingComment | null) => {
    setPending(next)
    onSending(next)
  }

  function finish(comment: CommunityComment, submitKey: string, again: boolean) {
    setWritten(NOTHING)
    onPosted(comment, again)
    const empty = { ...NOTHING, parent: null }
    /** The key stays until no draft can bring the same comment back. */
    void saveSecureDraft(draftId, empty)
      .then(() => clearIntent(viewer.id, submitKey))
      .catch(() => {})
  }

  const post = () =>
    action.run(async () => {
      const submitKey = `comment:${threadKey}:${parentId}:${spoiler}:${JSON.stringify(anchor)}:${body}`
      if (sheet) keyboard.dismiss()
      settle({ body, parentId })
      const again = await isTried(viewer.id, submitKey).catch(() => false)
      const posted = submitCommentOnce(viewer.id, submitKey, async () => {
        const idempotencyKey = await intentKey(viewer.id, submitKey)
        const input = { body, spoiler, parentId, anchor, idempotencyKey, asCreator: false }
        return send(thread, input, viewer.id)
      })
      /** Whoever has gone on meanwhile keeps the draft, and its key with it. */
      const inPlace = (then: () => void) => {
        if (here.current) then()
      }
      await posted.then(
        comment =>
          inPlace(() => {
            finish(comment, submitKey, again)
            settle(null)
          }),
        (failure: unknown) => {
          inPlace(() => settle(null))
          throw failure
        },
      )
    })

  const blank = body.trim() === ''
  const expanded = !pending && (body !== '' || spoiler || anchor !== null || (sheet === true && focused))
  const offersThanks = onComposerThanks && thread.kind === 'EPISODE' && !parentId && blank && !action.busy
  const channel = onTeam ? creator : undefined
  return (
    <View ref={place} onLayout={staysAboveKeyboard} style={styles.composer}>
      {parentId && (
        <View style={[styles.reply, styles.indented]}>
          <Text numberOfLines={1} style={styles.replying}>
            {replyName
              ? message(locale, 'commentComposer.replyingTo', { name: replyName })
              : message(locale, 'commentComposer.replying')}
          </Text>
          <KTextButton testID="cancel-reply" onPress={onCancel}>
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
          maxLength={LONGEST}
          value={pending ? '' : body}
          editable={!pending}
          placeholder={message(locale, placeholderOf(props))}
          accessibilityLabel={message(
            locale,
            parentId ? 'commentComposer.writeAReply' : 'commentComposer.addAComment',
          )}
          onChangeText={text => {
            if (!pending) change({ body: text })
          }}
          onFocus={() => {
            setFocused(true)
            roomToWrite.begin()
          }}
          onBlur={() => {
            setFocused(false)
            roomToWrite.end()
          }}
          layout={styles.field}
          action={
            offersThanks ? (
              <ThanksEntry onPress={() => onComposerThanks(written)} />
            ) : (
              <PostButton
                reply={parentId !== null}
                busy={action.busy}
                disabled={!ready || action.busy || blank}
                onPress={() => void post()}
              />
            )
          }
        />
      </View>
      {expanded && (
        <ComposerOptions
          anchor={anchor}
          spoiler={spoiler}
          currentScene={currentScene}
          onChange={change}
          layout={styles.indented}
        />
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
