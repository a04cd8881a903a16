import type { Ref } from 'react'
import { Pressable, StyleSheet, Text, View, type TextInput } from 'react-native'
import { sessionChanged } from '@/client/createApi'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useSignIn } from '@/design/navigation/useSignIn'
import { Failure } from '@/design/pieces/Failure'
import { theme, web } from '@/design/theme'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import type { CommentChannel } from './CommentChannel'
import { Composer } from './parts/composer/Composer'
import { useSessionEnded } from './interrupted'

export interface PendingComment {
  body: string
  parentId: string | null
}

export interface CommentComposerProps {
  thread: CommentThreadRef
  creator?: CommentChannel
  /** The comment that is replied to. */
  parentId: string | null
  replyName?: string
  /** Gives the scene that is playing. */
  currentScene?: () => CommunityAnchor | null | undefined
  /** Asks about the scene also where none can be attached. */
  askScene?: boolean
  sheet?: boolean
  inputRef?: Ref<TextInput>
  /** `again` tells that it was not the first attempt: the service may have counted the comment before. */
  onPosted: (comment: CommunityComment, again: boolean) => void
  onCancel: () => void
  onSending: (pending: PendingComment | null) => void
  /** A draft names the comment that it replies to. */
  onRestoreParent: (parentId: string | null) => void
  /** Offers a Thanks in place of an empty comment. */
  onComposerThanks?: (draft: { body: string; spoiler: boolean; anchor: CommunityAnchor | null }) => void
}

/** Where a comment is written; people who can't write yet see what is missing. */
export function CommentComposer(props: CommentComposerProps) {
  const { viewer, locale } = useVorda()
  const signIn = useSignIn()
  const sessionEnded = useSessionEnded(props.thread)
  if (!viewer) {
    return (
      <View style={styles.out}>
        {sessionEnded && <Failure>{errorMessage(sessionChanged(), locale)}</Failure>}
        <Pressable accessibilityRole="button" testID="composer-sign-in" onPress={signIn} style={styles.guest}>
          <Icon name="comment" size={20} color={web.text2} />
          <Text style={styles.text}>{message(locale, 'comments.signInToJoin')}</Text>
        </Pressable>
      </View>
    )
  }
  if (!viewer.emailVerified) {
    return <Text style={styles.text}>{message(locale, 'comments.verifyEmailToJoin')}</Text>
  }
  const { kind, id } = props.thread
  return <Composer key={`${viewer.id}:${kind}:${id}`} {...props} viewer={viewer} />
}

const styles = StyleSheet.create({
  out: { gap: theme.space[8] },
  guest: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[10],
    minHeight: appSize.target,
    paddingVertical: theme.space[8],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.pill,
    backgroundColor: web.surface2,
  },
  text: { ...appText.body, flexShrink: 1, color: web.text2 },
})
