import { useState } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { fitFallbackTitle } from '@/rules/design/fitFallbackTitle'
import { web } from '../theme'

interface ArtworkFallbackProps {
  title: string | undefined
  /** Largest font size, used when the title fits. */
  maxFontSize: number
  /**
   * Space that badges cover at the bottom (`below`) and on the right (`beside`), in points. The title keeps
   * clear of it.
   */
  badgeSpace?: { below: number; beside: number }
}

/** Smallest distance of the title from the sides and the bottom, as a share of the width. */
const EDGE = 0.12
/** Smallest distance of the title from the top, as a share of the height. `EDGE` counts if it is smaller. */
const TOP_EDGE = 1 / 16
const NO_BADGES = { below: 0, beside: 0 }

/** The title of a work or video in place of its missing picture. A long title shrinks to fit. */
export function ArtworkFallback({
  title = '',
  maxFontSize,
  badgeSpace: { below, beside } = NO_BADGES,
}: ArtworkFallbackProps) {
  const { fontScale } = useWindowDimensions()
  const [box, setBox] = useState<{ width: number; height: number } | null>(null)
  const { width, height } = box ?? { width: 0, height: 0 }
  const edge = EDGE * width
  const [left, right, bottom] = [edge, Math.max(edge, beside), Math.max(edge, below)]
  // The title is at the bottom, so only a long one comes near the top.
  const minTop = Math.min(edge, TOP_EDGE * height)
  const titleBox = { width: width - left - right, height: height - minTop - bottom }
  const { lines, ...fontStyle } = fitFallbackTitle(title, titleBox, maxFontSize, fontScale)
  return (
    <View
      style={styles.box}
      onLayout={({ nativeEvent: { layout } }) =>
        setBox(previous =>
          previous?.width === layout.width && previous.height === layout.height ? previous : layout,
        )
      }
    >
      <Text
        numberOfLines={lines}
        style={[styles.title, fontStyle, { left, right, bottom }, !box && styles.unseen]}
      >
        {title}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { ...StyleSheet.absoluteFill, backgroundColor: web.surface2 },
  title: { position: 'absolute', color: web.text1, fontWeight: '700', textAlign: 'center' },
  unseen: { opacity: 0 },
})
