import { useNavigation } from 'expo-router'
import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { refreshMarkedOnFocus } from './refetchUntilAnswered'

/** Within this time, a page that was closed has usually saved its last changes. */
const LATE_WRITE_MS = 1500

const refresh = () => refreshMarkedOnFocus(loadClient)

/** Refetches the outdated data of a screen each time the screen gets the focus again. */
export function useRefreshMarkedOnFocus() {
  const navigation = useNavigation()
  useEffect(() => {
    let wasBlurred = false
    let timer: ReturnType<typeof setTimeout> | undefined
    const unsubscribers = [
      navigation.addListener('blur', () => {
        wasBlurred = true
        clearTimeout(timer)
      }),
      navigation.addListener('focus', () => {
        if (!wasBlurred) return // a new screen loads its data anyway
        refresh()
        // The page that was just closed may still be saving changes, such as a watch position.
        timer = setTimeout(refresh, LATE_WRITE_MS)
      }),
    ]
    return () => {
      clearTimeout(timer)
      unsubscribers.forEach(unsubscribe => unsubscribe())
    }
  }, [navigation])
}
