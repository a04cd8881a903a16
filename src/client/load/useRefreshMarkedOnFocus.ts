import { useNavigation } from 'expo-router'
import { useEffect } from 'react'
import { loadClient } from './loadClient'
import { refreshMarkedOnFocus } from './refetchLater'

/** What the page in front saved as it went, such as a position, reaches the service a moment later. */
const LATE_WRITE_MS = 1500

const refresh = () => refreshMarkedOnFocus(loadClient)

/** Brings a screen up to date each time it comes back to the front, and leaves the drawing to what it then reads. */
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
