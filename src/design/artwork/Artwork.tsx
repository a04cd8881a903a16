import { use, useState, type ReactNode } from 'react'
import {
  PixelRatio,
  StyleSheet,
  View,
  type ImageStyle,
  type LayoutChangeEvent,
  type StyleProp,
} from 'react-native'
import { publicConfig } from '@/client/config'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { PictureView, type PictureProps } from '@/platform/picture'
import { sizedImageUrl, type ImageBox, type ImageSizeCap } from '@/rules/design/sizedImageUrl'
import { web } from '../theme'
import { ArtworkHold } from './ArtworkHold'
import { useImageFailure } from './useImageFailure'

export interface ArtworkProps extends Pick<PictureProps, 'fit' | 'blurRadius' | 'instant' | 'onLoad'> {
  uri: string | null
  style?: StyleProp<ImageStyle>
  /** Visible size in points. If it is missing, the size comes from `style` or is measured. */
  size?: ImageBox
  /** Which file to load when the service's larger variant of the image has too few pixels. */
  cap?: ImageSizeCap
  /** True for a transparent background while there is no picture. */
  bare?: boolean
  /** Shown when the picture fails to load. */
  fallback?: ReactNode
}

function fixedBox(style: StyleProp<ImageStyle>): ImageBox | null {
  const { width, height } = StyleSheet.flatten(style) ?? {}
  return typeof width === 'number' && typeof height === 'number' ? { width, height } : null
}

/**
 * A picture from the service, loaded no larger than needed. A plain tile is shown until its source is known,
 * and when it fails to load.
 */
export function Artwork({
  uri,
  style,
  size,
  blurRadius,
  fit,
  onLoad,
  instant,
  cap,
  bare = false,
  fallback,
}: ArtworkProps) {
  const isOnHold = use(ArtworkHold)
  const [measuredBox, setMeasuredBox] = useState<ImageBox | null>(null)
  const knownBox = size ?? fixedBox(style)
  const isBlurred = Boolean(blurRadius)
  const address = sizedImageUrl(
    uri,
    publicConfig.apiOrigin,
    knownBox ?? measuredBox,
    PixelRatio.get(),
    isBlurred,
    cap,
  )
  const source = useMediaSource(isOnHold ? null : address, null, 'image')
  const [failed, fail] = useImageFailure(address)

  function measure({ nativeEvent }: LayoutChangeEvent) {
    const { width, height } = nativeEvent.layout
    setMeasuredBox(previous =>
      previous?.width === width && previous.height === height ? previous : { width, height },
    )
  }

  // Measured only when the size is unknown, because measuring costs a second render.
  const onLayout = knownBox ? undefined : measure
  if (!source || failed) {
    return (
      <View style={[style, !bare && styles.tile]} onLayout={onLayout}>
        {failed && fallback}
      </View>
    )
  }
  return (
    <PictureView
      sources={imageSources(source)}
      style={style}
      fit={fit}
      blurRadius={blurRadius}
      instant={instant}
      onLoad={onLoad}
      onLayout={onLayout}
      onError={fail}
    />
  )
}

const styles = StyleSheet.create({ tile: { backgroundColor: web.surface2 } })
