import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { theme, web } from '@/design/theme'
import { SignedInCommentComposer, type CommentComposerProps } from './parts/composer/SignedInCommentComposer'

/**
 * The field for a new comment. Viewers who may not write see what they have to do first, such as signing in.
 */
export function CommentComposer(props: CommentComposerProps) {
  const { viewer, locale } = useVorda()
  const signIn = useOpenSignIn()
  const { writable } = props.threadState
  if (writable === null) return <RowsSkeleton count={1} thumb={36} padded={false} />
  if (!writable) {
    return (
      <View style={styles.locked}>
        <Icon name="lock" size={16} color={web.text2} />
        <Text style={styles.lockedText}>{message(locale, 'comments.episodePurchaseRequired')}</Text>
      </View>
    )
  }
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
  return <SignedInCommentComposer {...props} viewer={viewer} />
}

const styles = StyleSheet.create({
  locked: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8], minHeight: 44 },
  lockedText: { ...appText.label, flexShrink: 1, color: web.text2 },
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
