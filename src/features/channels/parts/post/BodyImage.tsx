import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appRadius } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { PICTURE_BUTTON_ROLE } from '@/platform/picture'
import { PICTURE_LABEL } from '@/rules/channels/postWords'
import { phrase } from '@/rules/phrase'

interface BodyImageProps {
  src: string
  alt?: string
  onPress?: () => void
  square?: boolean
  /** Without rounded corners. */
  flat?: boolean
}

/** Aspect ratio until the picture has loaded. */
const DEFAULT_ASPECT = 4 / 3

/** A picture in a post, as wide as its container. Keeps the picture's aspect ratio unless `square` is set. */
export function BodyImage({ src, alt, onPress, square = false, flat = false }: BodyImageProps) {
  const { locale } = useVorda()
  const [width, setWidth] = useState(0)
  const [aspectRatio, setAspectRatio] = useState(DEFAULT_ASPECT)
  const picture = (
    <Artwork
      uri={src}
      // A square, because the picture's own height is not known before it has loaded.
      size={{ width, height: width }}
      style={StyleSheet.absoluteFill}
      onLoad={({ width: pictureWidth, height: pictureHeight }) => {
        if (pictureWidth > 0 && pictureHeight > 0) setAspectRatio(pictureWidth / pictureHeight)
      }}
    />
  )
  const boxProps = {
    style: [styles.box, !flat && styles.rounded, { aspectRatio: square ? 1 : aspectRatio }],
    onLayout: ({ nativeEvent }: { nativeEvent: { layout: { width: number } } }) =>
      setWidth(Math.round(nativeEvent.layout.width)),
    accessibilityLabel: alt || (onPress && phrase(PICTURE_LABEL, locale)),
  }
  if (!onPress) return <View {...boxProps}>{picture}</View>
  return (
    <Pressable accessibilityRole={PICTURE_BUTTON_ROLE} onPress={onPress} {...boxProps}>
      {picture}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { width: '100%', overflow: 'hidden' },
  rounded: { borderRadius: appRadius.card },
})
