import { useFocusEffect } from 'expo-router'
import { useState } from 'react'
import { refreshMarkedOnFocus } from './focusReads'
import { loadClient } from './loadClient'

/** What the page in front saved as it went, such as a position, reaches the service a moment later. */
const LATE_WRITE_MS = 1500

function createFocusHandler() {
  let seen = false
  return () => {
    const refresh = () => refreshMarkedOnFocus(loadClient)
    if (seen) refresh()
    const later = seen ? setTimeout(refresh, LATE_WRITE_MS) : undefined
    seen = true
    return () => clearTimeout(later)
  }
}

/** Brings a screen up to date each time it comes back to the front. */
export function useRefreshMarkedOnFocus() {
  const [onFocus] = useState(createFocusHandler)
  useFocusEffect(onFocus)
}
