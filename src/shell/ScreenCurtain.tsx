import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { registerScreenCurtain } from '@/frame/screenCurtain'

/** The curtain is removed after this time at the latest, even if nothing calls `screenCurtain(false)`. */
const LONGEST_MS = 2000

/**
 * A black cover that hides changes of the whole screen which would look broken. `screenCurtain` shows and
 * hides it.
 */
export function ScreenCurtain() {
  const [shown, setShown] = useState(false)
  useEffect(() => registerScreenCurtain(setShown), [])
  useEffect(() => {
    if (!shown) return
    const timer = setTimeout(() => setShown(false), LONGEST_MS)
    return () => clearTimeout(timer)
  }, [shown])
  return shown && <View testID="screen-curtain" style={styles.curtain} />
}

const styles = StyleSheet.create({ curtain: { ...StyleSheet.absoluteFill, backgroundColor: '#000' } })
