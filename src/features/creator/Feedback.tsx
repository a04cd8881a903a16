import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { useFieldReveal } from '@/design/screen/useFieldReveal'
import { LiveText } from '@/design/pieces/LiveText'
import { theme } from '@/design/theme'
import { useToastOn } from '@/design/toast/useToastOn'
import { UploadError } from '@/rules/creator/UploadError'
import { studioStyles } from './studioStyles'

interface FeedbackProps {
  /** The error to show: a text, or the error of a failed request. */
  error?: unknown
  busy?: boolean
  /** Shown as a toast whenever it changes. */
  message?: string | null
  /** Scrolls up to a new error, because the button that caused it may be far below. */
  scrollsToError?: boolean
}

function sentenceOf(error: unknown, locale: UiLocale): string {
  if (typeof error === 'string') return error
  return error instanceof UploadError ? error.message : errorMessage(error, locale)
}

/** Shows that a form's task is running, has failed or is done. */
export function Feedback({ error, busy = false, message, scrollsToError = false }: FeedbackProps) {
  const { locale } = useVorda()
  useToastOn(message)
  const failed = error !== undefined && error !== null && error !== ''
  const sentence = failed && sentenceOf(error, locale)
  const line = useRef<View>(null)
  const reveal = useFieldReveal()
  const show = useEffectEvent(() => reveal(line.current))
  useEffect(() => {
    if (scrollsToError && sentence && !busy) show()
  }, [scrollsToError, sentence, busy])
  return (
    <View ref={line} collapsable={false} style={!busy && !failed && styles.empty}>
      {busy && <LoadingSpinner />}
      {failed && (
        <LiveText testID="studio-error" style={[studioStyles.error, busy && styles.below]}>
          {sentence}
        </LiveText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  /** Removes the empty view from the layout, where it would add a gap. */
  empty: { position: 'absolute' },
  below: { marginTop: theme.space[8] },
})
