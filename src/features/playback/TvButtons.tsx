import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appSize } from '@/design/appStyles'
import { web } from '@/design/theme'
import { tv } from '@/platform/tv'

interface TvButtonsProps {
  label: string
  /** False to hide the button for Google Cast, where the TV loads the video itself. */
  googleCast?: boolean
  /**
   * False to hide the button for AirPlay, where the phone sends the video to the TV. Ignored here, because
   * Android has no AirPlay.
   */
  airPlay?: boolean
}

/** The button that plays the video on a TV. Shown while a TV is nearby, unless `googleCast` is false. */
export function TvButtons({ label, googleCast = true }: TvButtonsProps) {
  const [tvNearby, setTvNearby] = useState(false)
  useEffect(() => tv?.watchTvs(setTvNearby), [])
  if (!tv || !tvNearby || !googleCast) return null
  return (
    <View accessible accessibilityLabel={label} style={styles.target}>
      <tv.Button color={web.text1} />
    </View>
  )
}

const styles = StyleSheet.create({
  target: { width: appSize.target, height: appSize.target },
})
