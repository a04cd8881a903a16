import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appSize } from '@/design/appStyles'
import { web } from '@/design/theme'
import { tv } from '@/platform/tv'

interface TvButtonsProps {
  label: string
  /** Offers the TVs that play by themselves what they are told to. */
  googleCast?: boolean
  /** Offers those that show what the phone plays, which Android phones know nothing of. */
  airPlay?: boolean
}

/** The way to a TV, while there is one near. */
export function TvButtons({ label, googleCast = true }: TvButtonsProps) {
  const [near, setNear] = useState(false)
  useEffect(() => tv?.watchTvs(setNear), [])
  if (!tv || !near || !googleCast) return null
  return (
    <View accessible accessibilityLabel={label} style={styles.target}>
      <tv.Button size={24} color={web.text1} />
    </View>
  )
}

const styles = StyleSheet.create({
  target: { width: appSize.target, height: appSize.target, alignItems: 'center', justifyContent: 'center' },
})
