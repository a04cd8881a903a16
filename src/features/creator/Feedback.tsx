import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { appText } from '@/design/appStyles'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { theme } from '@/design/theme'
import { useToastOn } from '@/design/toast/useToastOn'
import { UploadRefusal } from '@/rules/creator/UploadRefusal'
import { ERROR_COLOR } from './IssueText'

interface FeedbackProps {
  /** A sentence, or whatever a call failed with. */
  error?: unknown
  busy?: boolean
  /** Told as a toast each time that it changes. */
  message?: string | null
}

function sentenceOf(error: unknown, locale: UiLocale): string {
  if (typeof error === 'string') return error
  return error instanceof UploadRefusal ? error.message : errorMessage(error, locale)
}

/** What a form tells of its work: that it runs, that it failed, that it is done. */
export function Feedback({ error, busy = false, message }: FeedbackProps) {
  const { locale } = useVorda()
  useToastOn(message)
  const failed = error !== undefined && error !== null && error !== ''
  return (
    <View accessibilityLiveRegion="polite" collapsable={false} style={!busy && !failed && styles.empty}>
      {busy && <LoadingSpinner />}
      {failed && (
        <Text testID="studio-error" accessibilityRole="alert" style={[styles.error, busy && styles.below]}>
          {sentenceOf(error, locale)}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  /** Takes no place among the rows of a form, and with it none of their distance. */
  empty: { position: 'absolute' },
  error: { ...appText.label, color: ERROR_COLOR },
  below: { marginTop: theme.space[8] },
})
