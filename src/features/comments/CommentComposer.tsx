import { Pressable, StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useSignIn } from '@/design/navigation/useSignIn'
import { theme, web } from '@/design/theme'
import { Composer, type CommentComposerProps } from './parts/composer/Composer'

/** Where a comment is written; people who can't write yet see what is missing. */
export function CommentComposer(props: CommentComposerProps) {
  const { viewer, locale } = useVorda()
  const signIn = useSignIn()
  if (!viewer) {
    return (
      <Pressable accessibilityRole="button" testID="composer-sign-in" onPress={signIn} style={styles.guest}>
        <Icon name="comment" size={20} color={web.text2} />
        <Text style={styles.text}>{message(locale, 'comments.signInToJoin')}</Text>
      </Pressable>
    )
  }
  if (!viewer.emailVerified) {
    return <Text style={styles.text}>{message(locale, 'comments.verifyEmailToJoin')}</Text>
  }
  const { kind, id } = props.thread
  return <Composer key={`${viewer.id}:${kind}:${id}`} {...props} viewer={viewer} />
}

const styles = StyleSheet.create({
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
