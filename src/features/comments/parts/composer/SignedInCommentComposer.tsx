import { useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useWords } from '@/client/useWords'
import type { CommunityAnchor } from '@/contract/communityInputs'
import type { Viewer } from '@/contract/viewer'
import { errorMessage } from '@/copy/errorMessage'
import { message, type PlainMessageKey } from '@/copy/message'
import { useVorda } from '@/client/useVorda'
import { appText } from '@/design/appStyles'
import { KTextarea } from '@/design/kit/KTextarea'
import { KTextButton } from '@/design/kit/KTextButton'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useKeyboardReveal } from '@/design/screen/useKeyboardReveal'
import { kit, theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { fieldFocus } from '@/platform/fieldFocus'
import { useFocusWithin } from '@/platform/focusWithin'
import { commentWords } from '@/rules/comments/commentWords'
import { COMMENT_AVATAR_SIZE, CommentAvatar } from '../../CommentAvatar'
import { useWritingState } from '../../useCommentLayoutValue'
import type { CommentThreadState } from '../useCommentThread'
import { ComposerOptions } from './ComposerOptions'
import { PostCommentButton, ComposerThanksButton } from './ComposerButtons'
import { MAX_COMMENT_LENGTH, type CommentDraft } from './createCommentSender'
import { useCommentForm } from './useCommentForm'

export interface CommentComposerProps {
  threadState: CommentThreadState
  /** Returns the scene that is playing. */
  currentScene?: () => CommunityAnchor | null | undefined
  /** True to show the placeholder "How was this scene?" even when `currentScene` is missing. */
  askScene?: boolean
  sheet?: boolean
  /** Called when the viewer posts a comment, before the request is sent. */
  onSending?: (draft: CommentDraft) => void
  /** Opens the Thanks dialog. While the field is empty, a button for this replaces the post button. */
  onComposerThanks?: (draft: Pick<CommentDraft, 'body' | 'spoiler' | 'anchor'>) => void
}

interface ComposerProps extends CommentComposerProps {
  viewer: Viewer
}

function placeholderKeyOf(
  { threadState, currentScene, askScene }: ComposerProps,
  parent: string | null,
): PlainMessageKey {
  if (parent) return 'commentComposer.writeAReply2'
  if (threadState.thread.kind === 'POST') return 'commentComposer.howWasThisPostLeave'
  return currentScene || askScene ? 'commentComposer.howWasThisSceneLeave' : 'commentComposer.addAComment2'
}

/** The field for a comment, with the button to post it and its options. */
export function SignedInCommentComposer(props: ComposerProps) {
  const { viewer, threadState, currentScene, sheet, onSending, onComposerThanks } = props
  const { commentField, inputRef } = threadState
  const { creator } = threadState.commentProps
  const form = useCommentForm(viewer.id, threadState.thread, threadState.form)
  const { value: draft, isRestored, busy, sending, failure, change } = form
  const { body, spoiler, anchor, parent } = draft
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const isOnTeam = useOnChannelTeam(creator?.id)
  const isBlank = body.trim() === ''
  const composerRef = useRef<View>(null)
  const writingState = useWritingState('comment')
  // In a sheet, `ComposerDock` keeps the composer above the keyboard.
  const keepAboveKeyboard = useKeyboardReveal(composerRef, writingState.isWriting && !sheet)
  // Keeps the options visible when a keyboard user moves the focus out of the field to reach them.
  const optionsFocus = useFocusWithin()

  const hasFocus = writingState.isWriting || optionsFocus.inside
  const showsOptions = !sending && (body !== '' || spoiler || anchor !== null || (sheet === true && hasFocus))
  const offersThanks =
    onComposerThanks && threadState.thread.kind === 'EPISODE' && !parent && isBlank && !busy
  // The channel's team sees the channel's picture here, although the comment is posted as the viewer's.
  const channel = isOnTeam ? creator : undefined

  function changeText(text: string) {
    // `onFocus` doesn't begin the writing when `commentField` has focused the field.
    if (!writingState.isWriting) writingState.begin()
    if (!sending) change({ body: text })
  }
  function post() {
    onSending?.(draft)
    // Moves the focus to the field, because the post button is about to be disabled.
    commentField.focus()
    form.post()
  }
  return (
    <View
      {...fieldFocus.containerProps}
      ref={composerRef}
      onLayout={keepAboveKeyboard}
      style={styles.composer}
    >
      {parent && (
        <ReplyTarget
          name={threadState.replyName(parent)}
          onCancel={() => {
            change({ parent: null })
            commentField.focusAndAnnounce(say('replyCancelled'))
          }}
        />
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
          maxLength={MAX_COMMENT_LENGTH}
          // The list of comments shows the text while it is being sent.
          value={sending ? '' : body}
          editable={!sending}
          placeholder={message(locale, placeholderKeyOf(props, parent))}
          accessibilityLabel={message(
            locale,
            parent ? 'commentComposer.writeAReply' : 'commentComposer.addAComment',
          )}
          onChangeText={changeText}
          onFocus={() => {
            if (!commentField.isFocusing()) writingState.begin()
          }}
          onBlur={writingState.end}
          layout={styles.field}
          action={
            offersThanks ? (
              <View {...optionsFocus.focusProps}>
                <ComposerThanksButton onPress={() => onComposerThanks(draft)} />
              </View>
            ) : (
              <PostCommentButton
                reply={parent !== null}
                busy={busy}
                disabled={!isRestored || busy || isBlank}
                onPress={post}
              />
            )
          }
        />
      </View>
      {showsOptions && (
        <View {...optionsFocus.focusProps}>
          <ComposerOptions anchor={anchor} spoiler={spoiler} currentScene={currentScene} onChange={change} />
        </View>
      )}
      {failure !== null && <ErrorText style={styles.indented}>{errorMessage(failure, locale)}</ErrorText>}
    </View>
  )
}

interface ReplyTargetProps {
  /** Name of the comment's author. Null when the comment isn't loaded. */
  name: string | null
  onCancel: () => void
}

/** Names the author to whom the viewer replies, with a button to write a new comment instead. */
function ReplyTarget({ name, onCancel }: ReplyTargetProps) {
  const { locale } = useVorda()
  const titleLines = useTitleLines(1)
  return (
    <View style={[styles.reply, styles.indented]}>
      <Text numberOfLines={titleLines} style={styles.replying}>
        {name
          ? message(locale, 'commentComposer.replyingTo', { name })
          : message(locale, 'commentComposer.replying')}
      </Text>
      <KTextButton testID="cancel-reply" onPress={onCancel}>
        {message(locale, 'common.cancel')}
      </KTextButton>
    </View>
  )
}

const styles = StyleSheet.create({
  composer: { gap: theme.space[8] },
  indented: { marginLeft: COMMENT_AVATAR_SIZE.composer + theme.space[10] },
  reply: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  replying: { ...appText.label, flex: 1, color: web.text2 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: theme.space[10] },
  /** Aligns the avatar with the last line of the field. */
  avatar: { marginBottom: (kit.input.height - COMMENT_AVATAR_SIZE.composer) / 2 },
  field: { flex: 1 },
})
