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
    let left = false
    let later: ReturnType<typeof setTimeout> | undefined
    const stops = [
      navigation.addListener('blur', () => {
        left = true
        clearTimeout(later)
      }),
      navigation.addListener('focus', () => {
        if (!left) return
        refresh()
        later = setTimeout(refresh, LATE_WRITE_MS)
      }),
    ]
    return () => {
      clearTimeout(later)
      stops.forEach(stop => stop())
    }
  }, [navigation])
}
