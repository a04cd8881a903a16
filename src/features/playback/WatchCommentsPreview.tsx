import { use } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { formatCompactCount } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { theme, web } from '@/design/theme'
import { CommentAvatar } from '@/features/comments/CommentAvatar'
import { useCommentTranslation } from '@/features/comments/useCommentTranslation'
import { useCommentTranslationController } from '@/features/comments/useCommentTranslationController'
import { commentAuthorImage, commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import { WatchWorkspaceContext } from './parts/WatchWorkspace'

/** The top comment of a video. A press opens all comments. */
export function WatchCommentsPreview() {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const workspace = use(WatchWorkspaceContext)
  const page = workspace?.topComments.data ?? null
  const topComment = page?.items[0] ?? null
  const translations = useCommentTranslationController(page?.translationSettings)
  const { view } = useCommentTranslation(topComment?.myReport ? null : topComment, translations)
  if (!workspace) return null

  function getTopCommentText() {
    if (topComment?.myReport) return message(locale, 'watchComments.aCommentYouReported')
    if (view.kind === 'translated') return view.text
    return topComment?.body ?? message(locale, 'watchComments.aCommentWithSpoilers')
  }
  const total = page?.total ?? 0
  return (
    <Pressable
      testID="comments-preview"
      accessibilityRole="button"
      accessibilityLabel={page ? say('openCount', { count: total }) : say('open')}
      onPress={workspace.open}
      style={({ pressed }) => [styles.place, pressed && styles.pressed]}
    >
      <KCard tone="surface2">
        <View style={styles.card}>
          <Text style={styles.title}>
            {message(locale, 'comments.title')}
            {total >= 1 && <Text style={styles.count}>{`  ${formatCompactCount(total, locale)}`}</Text>}
          </Text>
          <View style={styles.comment}>
            {topComment ? (
              <>
                <CommentAvatar
                  size="composer"
                  name={commentAuthorName(topComment, locale)}
                  imageUrl={commentAuthorImage(topComment)}
                />
                <Text numberOfLines={2} style={styles.text}>
                  <Text style={styles.name}>{commentAuthorName(topComment, locale)}</Text>{' '}
                  {getTopCommentText()}
                </Text>
              </>
            ) : (
              page && <Text style={styles.prompt}>{message(locale, 'comments.addPrompt')}</Text>
            )}
          </View>
        </View>
      </KCard>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  /** The focus ring around the card has the same corners. */
  place: { marginHorizontal: web.gutter, borderRadius: appRadius.card },
  pressed: { opacity: 0.85 },
  card: { gap: theme.space[10] },
  title: { ...appText.titleSm, color: web.text1 },
  count: { color: web.text3, fontWeight: '400' },
  /** Two lines high, even before the comment has loaded. */
  comment: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 2 * appText.label.lineHeight,
    gap: theme.space[10],
  },
  text: { ...appText.label, flex: 1, color: web.text1 },
  name: { fontWeight: '700' },
  prompt: { ...appText.label, color: web.text3 },
})
