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

function errorTextOf(error: unknown, locale: UiLocale): string {
  if (typeof error === 'string') return error
  return error instanceof UploadError ? error.message : errorMessage(error, locale)
}

/** Shows that a form's task is running, has failed or is done. */
export function Feedback({ error, busy = false, message, scrollsToError = false }: FeedbackProps) {
  const { locale } = useVorda()
  useToastOn(message)
  const hasError = error !== undefined && error !== null && error !== ''
  const errorText = hasError && errorTextOf(error, locale)
  const viewRef = useRef<View>(null)
  const reveal = useFieldReveal()
  const scrollToError = useEffectEvent(() => reveal(viewRef.current))
  useEffect(() => {
    if (scrollsToError && errorText && !busy) scrollToError()
  }, [scrollsToError, errorText, busy])
  return (
    <View ref={viewRef} collapsable={false} style={!busy && !hasError && styles.empty}>
      {busy && <LoadingSpinner />}
      {hasError && (
        <LiveText testID="studio-error" style={[studioStyles.error, busy && styles.below]}>
          {errorText}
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
