import { router } from 'expo-router'
import { useState } from 'react'

/**
 * State of a search field whose text is also in the page's URL. Typed text appears in the field before the
 * URL changes. Otherwise, fast typing would lose letters or break Korean syllables apart.
 */
export function useSearchInUrl(inAddress: string) {
  const [field, setField] = useState({ text: inAddress, ahead: false })
  const arrived = field.text === inAddress
  if (field.ahead ? arrived : !arrived) setField({ text: inAddress, ahead: false })

  const type = (text: string) => {
    setField({ text, ahead: true })
    router.setParams({ q: text })
  }
  return { text: field.text, type }
}
