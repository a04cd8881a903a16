import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { appLine, appText } from '@/design/appStyles'
import { KSwitch } from '@/design/kit/KSwitch'
import { KTextButton } from '@/design/kit/KTextButton'
import { useAnnounce } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { subtitleLanguageLabel } from '@/rules/playback/subtitleLanguageLabel'
import type { PostTranslationState } from './usePostTranslation'

function statusKeyOf({ pending, post }: PostTranslationState): PlainMessageKey {
  if (pending) return 'translation.pending'
  return post?.autoTranslated ? 'translation.aiNote' : 'translation.originalText'
}

/** Says whether a post is translated, and switches between the original and the translation. */
export function PostTranslationNotice({ state }: { state: PostTranslationState }) {
  const { locale } = useVorda()
  const { post, enabled, original, ready } = state
  const status = message(locale, statusKeyOf(state))
  // Announces only changes of the status, which doesn't change while the notice is hidden.
  useAnnounce(status, 'state')
  if (!post?.translationAvailable || post.editable || post.ageLocked) return null
  const showsOriginal = original || !enabled
  return (
    <View style={styles.box}>
      <View style={styles.words}>
        {post.autoTranslated && post.sourceLanguage && (
          <Text style={styles.source}>
            {message(locale, 'translation.translatedFrom', {
              language: subtitleLanguageLabel(post.sourceLanguage),
            })}
          </Text>
        )}
        <Text style={styles.status}>{status}</Text>
      </View>
      <View style={styles.controls}>
        <KTextButton
          tone="strong"
          disabled={!ready}
          layout={styles.choice}
          // `showOriginal` switches between the original and the translation. While automatic translation is
          // off, the button turns it on instead.
          onPress={() => (enabled ? state.showOriginal() : void state.toggleEnabled())}
        >
          {message(locale, showsOriginal ? 'translation.showTranslation' : 'translation.showOriginal')}
        </KTextButton>
        <KSwitch
          showLabel
          label={message(locale, 'translation.auto')}
          checked={enabled}
          disabled={!ready}
          onChange={() => void state.toggleEnabled()}
          layout={styles.auto}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    gap: theme.space[8],
    paddingVertical: theme.space[12],
    borderTopWidth: appLine.width,
    borderBottomWidth: appLine.width,
    borderColor: appLine.color,
  },
  words: { gap: theme.space[2] },
  source: { ...appText.labelMedium, color: web.text1 },
  status: { ...appText.caption, color: web.text3 },
  controls: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: theme.space[20],
  },
  choice: { alignSelf: 'center' },
  auto: { flexShrink: 1, marginHorizontal: -theme.space[8] },
})
