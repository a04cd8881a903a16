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
  const {
    value,
    source,
    change,
    discard: discardInput,
    follow: followNewerVersion,
  } = useSavedForm(forms, {
    name: `${id} ${version}`,
    source: actions.comment,
  })
  const say = useWords(commentWords)
  const formRef = useRef<View>(null)
  const fieldRef = useRef<TextInput>(null)
  // Moves the screen reader to the field, because it doesn't announce that the form has opened.
  useEffect(() => screenReader.focusFirst(fieldRef.current), [])
  // Height that has to stay visible above the keyboard: the form and the gaps around it.
  const heightRef = useRef(0)
  const writingState = useWritingState('change')
  const keepAboveKeyboard = useKeyboardReveal(formRef, writingState.isWriting)
  return (
    <ScrollIntoView>
      <View
        {...fieldFocus.containerProps}
        ref={formRef}
        onLayout={({ nativeEvent }) => {
          heightRef.current = nativeEvent.layout.height + 2 * KEYBOARD_GAP
          writingState.resize(heightRef.current)
          keepAboveKeyboard()
        }}
        style={styles.form}
      >
        <KTextarea
          ref={fieldRef}
          testID="edit-comment"
          accessibilityLabel={say('editComment')}
          maxLength={2000}
          value={value.body}
          onChangeText={body => change(before => ({ ...before, body }))}
          onFocus={() => writingState.begin(heightRef.current)}
          onBlur={writingState.end}
        />
        <KSwitch
          row
          label={say('containsSpoilers')}
          checked={value.spoiler}
          onChange={spoiler => change(before => ({ ...before, spoiler }))}
        />
        <KButton
          variant="primary"
          testID="save-comment"
          disabled={actions.busy || !value.body.trim()}
          // `expectedVersion` is the version that was edited, so that the service refuses to overwrite a
          // newer one.
          onPress={() =>
            actions.save({ ...value, expectedVersion: source.version }, discardInput, followNewerVersion)
          }
        >
          {say('saveComment')}
        </KButton>
      </View>
    </ScrollIntoView>
  )
}

const styles = StyleSheet.create({ form: { gap: theme.space[12] } })
