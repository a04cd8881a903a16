import { router } from 'expo-router'
import { useState } from 'react'

/**
 * State of a search field whose text is also kept in the page's URL. The field shows typed letters before the
 * URL has changed. Otherwise fast typing would lose letters and break composed syllables.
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
