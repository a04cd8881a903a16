import { useEffect, useRef } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import type { EditCommentInput } from '@/contract/communityInputs'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { KButton } from '@/design/kit/KButton'
import { KSwitch } from '@/design/kit/KSwitch'
import { KTextarea } from '@/design/kit/KTextarea'
import { useKeyboardReveal } from '@/design/screen/useKeyboardReveal'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { theme } from '@/design/theme'
import { fieldFocus } from '@/platform/fieldFocus'
import { screenReader } from '@/platform/screenReader'
import { commentWords } from '@/rules/comments/commentWords'
import { KEYBOARD_GAP } from '@/rules/design/revealOffset'
import { useWritingState } from '../../useCommentLayoutValue'
import type { CommentActions } from './useCommentActions'

const forms = createFormStore<CommunityComment, Omit<EditCommentInput, 'expectedVersion'>, CommunityComment>(
  ({ body, spoiler }) => ({ body: body ?? '', spoiler }),
)

/**
 * The form that edits a comment. Unsaved text is still there when the form opens again, unless the comment
 * has a newer version by then.
 */
export function EditForm({ actions }: { actions: CommentActions }) {
  const { id, version } = actions.comment
  const { value, source, change, discard, follow } = useSavedForm(forms, {
    name: `${id} ${version}`,
    source: actions.comment,
  })
  const words = useWords(commentWords)
  const form = useRef<View>(null)
  const field = useRef<TextInput>(null)
  /** Moves the screen reader to the field, because it doesn't announce that the form has opened. */
  useEffect(() => screenReader.focusFirst(field.current), [])
  const height = useRef(0)
  const writingState = useWritingState('change')
  const staysAboveKeyboard = useKeyboardReveal(form, writingState.isWriting)
  return (
    <ScrollIntoView>
      <View
        {...fieldFocus.containerProps}
        ref={form}
        onLayout={({ nativeEvent }) => {
          height.current = nativeEvent.layout.height + 2 * KEYBOARD_GAP
          writingState.resize(height.current)
          staysAboveKeyboard()
        }}
        style={styles.form}
      >
        <KTextarea
          ref={field}
          testID="edit-comment"
          accessibilityLabel={words('editComment')}
          maxLength={2000}
          value={value.body}
          onChangeText={body => change(before => ({ ...before, body }))}
          onFocus={() => writingState.begin(height.current)}
          onBlur={writingState.end}
        />
        <KSwitch
          row
          label={words('containsSpoilers')}
          checked={value.spoiler}
          onChange={spoiler => change(before => ({ ...before, spoiler }))}
        />
        <KButton
          variant="primary"
          testID="save-comment"
          disabled={actions.busy || !value.body.trim()}
          /**
           * `expectedVersion` is the version that was edited, so that the service refuses to overwrite a
           * newer one.
           */
          onPress={() => actions.save({ ...value, expectedVersion: source.version }, discard, follow)}
        >
          {words('saveComment')}
        </KButton>
      </View>
    </ScrollIntoView>
  )
}

const styles = StyleSheet.create({ form: { gap: theme.space[12] } })
