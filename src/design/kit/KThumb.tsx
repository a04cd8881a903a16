import type { ComponentProps } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { appSize } from '../appStyles'
import { Artwork } from '../artwork/Artwork'
import { ArtworkFallback } from '../artwork/ArtworkFallback'
import { theme, web, fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KAgeMark } from './KAgeMark'
import { KIT_DEFAULTS } from './kitDefaults'
import { KProgress } from './KProgress'

const { thumbnail } = vordaTheme.component
const { root, time: timeLook } = thumbnail.base.enabled

const RATIOS = {
  wide: { aspectRatio: 16 / 9 },
  poster: { aspectRatio: 2 / 3 },
  short: { aspectRatio: 9 / 16 },
}

/** Distance of the badges from the edges of the picture, in points. */
const INSETS = { m: timeLook.inset, s: thumbnail['size=s'].enabled.time.inset }

export interface KThumbProps extends Omit<ComponentProps<typeof View>, 'style'>, LayoutProps {
  /** Without a ratio, `layout` sets the size. */
  ratio?: keyof typeof RATIOS
  image?: string | null
  /** Title shown when there is no picture. */
  fallback?: string
  time?: string
  /** How much has been watched, from 0 to 1. */
  progress?: number
  /** Shows the 19+ badge, with this label for screen readers. */
  ageLabel?: string
  size?: keyof typeof INSETS
}

/** Returns the picture's size when it is known, so that the picture can load before layout. */
function pictureSize(ratio: KThumbProps['ratio'], layout: KThumbProps['layout']) {
  const { width } = StyleSheet.flatten(layout) ?? {}
  return ratio && typeof width === 'number' ? { width, height: width / RATIOS[ratio].aspectRatio } : undefined
}

export function KThumb({
  ratio,
  image,
  fallback,
  time,
  progress,
  ageLabel,
  size = KIT_DEFAULTS.KThumb.size,
  layout,
  children,
  ...rest
}: KThumbProps) {
  const inset = INSETS[size]
  const textScale = Math.max(1, useWindowDimensions().fontScale)
  const isSmall = size === 's'
  // True when the time could otherwise cover the fallback title.
  const needsSpaceForTime = isSmall || ratio === 'short' || textScale > 1
  // Space that the fallback title leaves free for the time (`below`) and the age badge (`beside`).
  const badgeSpace = {
    below: time && needsSpaceForTime ? 2 * inset + timeLook.minHeight * textScale : 0,
    beside: ageLabel && isSmall ? 2 * inset + appSize.badge * textScale : 0,
  }
  const fallbackArt = (
    <ArtworkFallback
      title={fallback}
      maxFontSize={isSmall ? theme.fontSize[14] : theme.fontSize[20]}
      badgeSpace={badgeSpace}
    />
  )
  return (
    <View {...rest} style={[styles.box, ratio && RATIOS[ratio], layout]}>
      {image ? (
        <Artwork
          uri={image}
          size={pictureSize(ratio, layout)}
          style={StyleSheet.absoluteFill}
          fallback={fallbackArt}
        />
      ) : (
        fallbackArt
      )}
      {!!ageLabel && <KAgeMark placement="art" label={ageLabel} layout={{ top: inset, right: inset }} />}
      {children}
      {!!time && (
        <View style={[styles.time, { right: inset, bottom: inset }]}>
          <Text numberOfLines={1} style={styles.timeText}>
            {time}
          </Text>
        </View>
      )}
      {progress !== undefined && <KProgress value={progress} layout={styles.progress} />}
    </View>
  )
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', borderRadius: root.cornerRadius, backgroundColor: root.color },
  time: {
    position: 'absolute',
    zIndex: 3,
    minHeight: timeLook.minHeight,
    paddingHorizontal: timeLook.paddingX,
    borderRadius: timeLook.cornerRadius,
    backgroundColor: timeLook.color,
  },
  timeText: {
    color: web.text1,
    fontSize: timeLook.fontSize,
    lineHeight: 20,
    fontWeight: fontWeightOf(timeLook.fontWeight),
    fontVariant: ['tabular-nums'],
  },
  progress: { position: 'absolute', zIndex: 3, left: 0, right: 0, bottom: 0 },
})
