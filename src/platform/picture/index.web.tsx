import type { CSSProperties } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PictureProps } from './types'

export type { PictureProps } from './types'

/** Browsers have no role "imagebutton", and would drop the label of a picture without a role. */
export const PICTURE_BUTTON_ROLE = 'button'

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const

/** The edges of a blurred picture are transparent, so they are placed outside the frame. */
const blurStyle = (radius: number): CSSProperties => ({
  inset: -2 * radius,
  width: `calc(100% + ${4 * radius}px)`,
  height: `calc(100% + ${4 * radius}px)`,
  filter: `blur(${radius}px)`,
})

/** Shows the first of `sources`. Ignores its `headers`, as the browser sends its own cookies. */
export function PictureView({
  sources,
  style,
  fit = 'cover',
  blurRadius = 0,
  onLoad,
  onLayout,
  onError,
  accessibilityLabel = '',
}: PictureProps) {
  const imageStyle: CSSProperties = {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    objectFit: FITS[fit],
    ...(blurRadius > 0 && blurStyle(blurRadius)),
  }
  return (
    <View style={[styles.frame, style]} onLayout={onLayout}>
      <img
        alt={accessibilityLabel}
        src={sources[0]?.uri}
        draggable={false}
        style={imageStyle}
        onError={onError && (() => onError())}
        onLoad={
          onLoad &&
          (({ currentTarget: { naturalWidth: width, naturalHeight: height } }) => onLoad({ width, height }))
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } })
