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
import { sizedImageUrl, type ImageBox, type ImageCap } from '@/rules/design/sizedImageUrl'
import { web } from '../theme'
import { ArtworkHold } from './ArtworkHold'
import { useImageFailure } from './useImageFailure'

export interface ArtworkProps extends Pick<PictureProps, 'fit' | 'blurRadius' | 'instant' | 'onLoad'> {
  uri: string | null
  style?: StyleProp<ImageStyle>
  /** The box in points, for a picture that is laid out larger or smaller than it is seen. */
  size?: ImageBox
  cap?: ImageCap
  /** Leaves the place of a missing picture without a fill. */
  bare?: boolean
  /** Stands in the place of a picture that did not come. */
  fallback?: ReactNode
}

function fixedBox(style: StyleProp<ImageStyle>): ImageBox | null {
  const { width, height } = StyleSheet.flatten(style) ?? {}
  return typeof width === 'number' && typeof height === 'number' ? { width, height } : null
}

/** A picture of the service, loaded no larger than it is shown; a tile stands in until its source is known. */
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
  const held = use(ArtworkHold)
  const [measured, setMeasured] = useState<ImageBox | null>(null)
  const known = size ?? fixedBox(style)
  const address = sizedImageUrl(
    uri,
    publicConfig.apiOrigin,
    known ?? measured,
    PixelRatio.get(),
    Boolean(blurRadius),
    cap,
  )
  const source = useMediaSource(held ? null : address, null, 'image')
  const [failed, fail] = useImageFailure(address)

  function measure({ nativeEvent }: LayoutChangeEvent) {
    const { width, height } = nativeEvent.layout
    setMeasured(last => (last?.width === width && last.height === height ? last : { width, height }))
  }

  /** Measuring costs every picture another render. */
  const onLayout = known ? undefined : measure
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
