import { router } from 'expo-router'
import { useState } from 'react'

/**
 * State of a search field whose text is also in the page's URL. Typed text appears in the field before the
 * URL changes. Otherwise, fast typing would lose letters or break Korean syllables apart.
 */
export function useSearchInUrl(urlText: string) {
  const [field, setField] = useState({ text: urlText, isAheadOfUrl: false })
  const hasUrlCaughtUp = field.isAheadOfUrl && field.text === urlText
  const hasUrlChangedByItself = !field.isAheadOfUrl && field.text !== urlText
  if (hasUrlCaughtUp || hasUrlChangedByItself) setField({ text: urlText, isAheadOfUrl: false })

  const type = (text: string) => {
    setField({ text, isAheadOfUrl: true })
    router.setParams({ q: text })
  }
  return { text: field.text, type }
}
