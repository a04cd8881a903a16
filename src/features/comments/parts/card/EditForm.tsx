import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'
import { useWords } from '@/client/useWords'
import { KButton } from '@/design/kit/KButton'
import { KSwitch } from '@/design/kit/KSwitch'
import { KTextarea } from '@/design/kit/KTextarea'
import { useKeyboardReveal } from '@/design/screen/useKeyboardReveal'
import { InSight } from '@/design/sheet/InSight'
import { theme } from '@/design/theme'
import { fieldFocus } from '@/platform/fieldFocus'
import { screenReader } from '@/platform/screenReader'
import { commentWords } from '@/rules/comments/commentWords'
import { KEYBOARD_GAP } from '@/rules/design/revealOffset'
import { useRoomToWrite } from '../../useCommentRoom'
import type { CommentActions } from './useCommentActions'

/** Changes a comment. What was typed stays while the form is closed, unless the comment has changed since. */
export function EditForm({ actions }: { actions: CommentActions }) {
  const { comment, edits, form } = actions
  const fresh = () => ({
    version: comment.version,
    body: comment.body ?? '',
    spoiler: comment.spoiler,
  })
  const [text, setText] = useState(fresh)
  const [seenEdits, setSeenEdits] = useState(edits)
  if (seenEdits !== edits) {
    setSeenEdits(edits)
    if (text.version !== comment.version) setText(fresh())
  }
  return form === 'edit' && <OpenForm actions={actions} text={text} onText={setText} />
}

interface OpenFormProps {
  actions: CommentActions
  text: Parameters<CommentActions['save']>[0]
  onText: (text: OpenFormProps['text']) => void
}

function OpenForm({ actions, text, onText }: OpenFormProps) {
  const words = useWords(commentWords)
  const form = useRef<View>(null)
  const field = useRef<TextInput>(null)
  /** It opens below the menu, without a word. */
  useEffect(() => screenReader.begin(field.current), [])
  const height = useRef(0)
  const roomToWrite = useRoomToWrite('change')
  const staysAboveKeyboard = useKeyboardReveal(form, roomToWrite.writes)
  return (
    <InSight>
      <View
        {...fieldFocus.around}
        ref={form}
        onLayout={({ nativeEvent }) => {
          height.current = nativeEvent.layout.height + 2 * KEYBOARD_GAP
          roomToWrite.resize(height.current)
          staysAboveKeyboard()
        }}
        style={styles.form}
      >
        <KTextarea
          ref={field}
          testID="edit-comment"
          accessibilityLabel={words('editComment')}
          maxLength={2000}
          value={text.body}
          onChangeText={body => onText({ ...text, body })}
          onFocus={() => roomToWrite.begin(height.current)}
          onBlur={roomToWrite.end}
        />
        <KSwitch
          row
          label={words('containsSpoilers')}
          checked={text.spoiler}
          onChange={spoiler => onText({ ...text, spoiler })}
        />
        <KButton
          variant="primary"
          testID="save-comment"
          disabled={actions.busy || !text.body.trim()}
          onPress={() => actions.save(text)}
        >
          {words('saveComment')}
        </KButton>
      </View>
    </InSight>
  )
}

const styles = StyleSheet.create({ form: { gap: theme.space[12] } })
