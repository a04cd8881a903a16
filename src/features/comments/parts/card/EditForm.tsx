import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useWords } from '@/client/useWords'
import { KButton } from '@/design/kit/KButton'
import { KSwitch } from '@/design/kit/KSwitch'
import { KTextarea } from '@/design/kit/KTextarea'
import { InSight } from '@/design/sheet/InSight'
import { theme } from '@/design/theme'
import { commentWords } from '@/rules/comments/commentWords'
import type { CommentActions } from './useCommentActions'

/** Changes a comment. What was typed stays while the form is closed, unless the comment has changed since. */
export function EditForm({ actions }: { actions: CommentActions }) {
  const words = useWords(commentWords)
  const { busy, comment, edits, form } = actions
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
  if (form !== 'edit') return null
  return (
    <InSight>
      <View style={styles.form}>
        <KTextarea
          testID="edit-comment"
          accessibilityLabel={words('editComment')}
          maxLength={2000}
          value={text.body}
          onChangeText={body => setText({ ...text, body })}
        />
        <KSwitch
          row
          label={words('containsSpoilers')}
          checked={text.spoiler}
          onChange={spoiler => setText({ ...text, spoiler })}
        />
        <KButton
          variant="primary"
          testID="save-comment"
          disabled={busy || !text.body.trim()}
          onPress={() => actions.save(text)}
        >
          {words('saveComment')}
        </KButton>
      </View>
    </InSight>
  )
}

const styles = StyleSheet.create({ form: { gap: theme.space[12] } })
