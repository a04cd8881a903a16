import { useVorda } from '@/client/useVorda'
import { phrase } from '@/rules/phrase'
import { clipWords } from '@/rules/shorts/clipWords'

/** The words of the shorts in the viewer's language. */
export function useClipWords() {
  const { locale } = useVorda()
  return (word: keyof typeof clipWords, values?: Readonly<Record<string, string | number>>) =>
    phrase(clipWords[word], locale, values)
}
