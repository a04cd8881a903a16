import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { web } from '@/design/theme'
import { commentTranslationLine } from '@/rules/comments/commentTranslationLine'
import type { CommentTranslationView } from '@/rules/comments/commentTranslationView'
import type { CommentTranslations } from '@/rules/comments/createCommentTranslations'

interface CommentTranslationLineProps {
  id: string
  view: CommentTranslationView
  controller: CommentTranslations | null
}

/** Says that a comment is machine-translated, and switches between the translation and the original. */
export function CommentTranslationLine({ id, view, controller }: CommentTranslationLineProps) {
  const { locale } = useVorda()
  const translationLabel = message(locale, 'translation.showTranslation')
  if (view.kind === 'translated' || view.kind === 'original') {
    const originalLabel = message(locale, 'translation.showOriginal')
    return (
      <DotSeparatedRow look={styles.quiet}>
        {commentTranslationLine(locale, view.sourceLanguage)}
        <TranslationButton
          label={view.kind === 'translated' ? originalLabel : translationLabel}
          onPress={() => controller?.toggleOriginal(id)}
        />
      </DotSeparatedRow>
    )
  }
  if (view.kind === 'none') return null
  return (
    <View style={styles.line}>
      {view.kind === 'pending' ? (
        <Text style={styles.quiet}>{message(locale, 'translation.pending')}</Text>
      ) : (
        <TranslationButton label={translationLabel} onPress={() => controller?.translateOne(id)} />
      )}
    </View>
  )
}

const TranslationButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" hitSlop={HIT_SLOP} onPress={onPress} style={styles.choice}>
    <Text numberOfLines={1} style={styles.label}>
      {label}
    </Text>
  </Pressable>
)

const HIT_SLOP = { top: 12, bottom: 12, left: 6, right: 6 }

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  quiet: { ...appText.caption, color: web.text3 },
  choice: { minHeight: 20, justifyContent: 'center' },
  label: { ...appText.caption, color: web.brandText },
})
