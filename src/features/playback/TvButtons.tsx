import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSize } from '@/design/appStyles'
import { web } from '@/design/theme'
import { tv } from '@/platform/tv'

/** The way to a TV, while there is one near. */
export function TvButtons() {
  const { locale } = useVorda()
  const [near, setNear] = useState(false)
  useEffect(() => tv?.watchTvs(setNear), [])
  if (!tv || !near) return null
  return (
    <View accessible accessibilityLabel={message(locale, 'tv.watchOnTv')} style={styles.target}>
      <tv.Button size={24} color={web.text1} />
    </View>
  )
}

const styles = StyleSheet.create({
  target: { width: appSize.target, height: appSize.target, alignItems: 'center', justifyContent: 'center' },
})
