import { router } from 'expo-router'
import { useState } from 'react'

/**
 * The text of a search field that also stands in the address. The address follows every change; a field that
 * waited for it would lose letters and break syllables that are being composed.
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
