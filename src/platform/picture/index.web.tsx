import type { CSSProperties } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PictureProps } from './types'

export type { PictureProps } from './types'

/** Browsers have no role for both, and would leave out the name of a picture without any. */
export const PICTURE_BUTTON = 'button'

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const

/** A blur lets the background shine through at the edges, which therefore lie outside the frame. */
const blurred = (radius: number): CSSProperties => ({
  inset: -2 * radius,
  width: `calc(100% + ${4 * radius}px)`,
  height: `calc(100% + ${4 * radius}px)`,
  filter: `blur(${radius}px)`,
})

/** The browser sends its own cookies, so the headers of a source stay unused, and it decides how pictures are read. */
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
  const whole: CSSProperties = {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    objectFit: FITS[fit],
    ...(blurRadius > 0 && blurred(blurRadius)),
  }
  return (
    <View style={[styles.frame, style]} onLayout={onLayout}>
      <img
        alt={accessibilityLabel}
        src={sources[0]?.uri}
        draggable={false}
        style={whole}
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
