import { router } from 'expo-router'
import { useState } from 'react'

/**
 * State of a search field that is mirrored in the page's address. The field doesn't wait for the address to
 * change, or fast typing would lose letters and break composed syllables.
 */
export function useAddressSearch(inAddress: string) {
  const [field, setField] = useState({ text: inAddress, ahead: false })
  const arrived = field.text === inAddress
  if (field.ahead ? arrived : !arrived) setField({ text: inAddress, ahead: false })

  const type = (text: string) => {
    setField({ text, ahead: true })
    router.setParams({ q: text })
  }
  return { text: field.text, type }
}
