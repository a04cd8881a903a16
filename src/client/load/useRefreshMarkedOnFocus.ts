import { useNavigation } from 'expo-router'
import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { refreshMarkedOnFocus } from './refetchUntilAnswered'

/**
 * A screen that gets the focus refetches its outdated data at once, and again after this time. By then, the
 * page that was just closed has usually saved its last changes, such as a watch position.
 */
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
        if (!wasBlurred) return
        refresh()
        timer = setTimeout(refresh, LATE_WRITE_MS)
      }),
    ]
    return () => {
      clearTimeout(timer)
      unsubscribers.forEach(unsubscribe => unsubscribe())
    }
  }, [navigation])
}
