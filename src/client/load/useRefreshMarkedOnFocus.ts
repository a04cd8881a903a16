import { useFocusEffect } from 'expo-router'
import { useState } from 'react'
import { refreshMarkedOnFocus } from './focusReads'
import { loadClient } from './loadClient'

function createFocusHandler() {
  let seen = false
  return () => {
    if (seen) refreshMarkedOnFocus(loadClient)
    seen = true
  }
}

/** Brings a screen up to date each time it comes back to the front. */
export function useRefreshMarkedOnFocus() {
  const [onFocus] = useState(createFocusHandler)
  useFocusEffect(onFocus)
}
