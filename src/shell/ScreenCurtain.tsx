import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { registerScreenCurtain } from '@/frame/screenCurtain'

/** The curtain opens after this time at the latest, so the screen never stays black. */
const LONGEST_MS = 2000

/** A black cover over the whole app. `screenCurtain(true)` shows it, `screenCurtain(false)` hides it. */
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
