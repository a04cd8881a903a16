import { Image } from 'react-native'
import type { PictureProps } from './types'

export type { PictureProps } from './types'

/** The role of a picture that can be pressed. */
export const PICTURE_BUTTON_ROLE = 'imagebutton'

/** A blurred picture has no detail to lose, so it is decoded at a quarter of its width and height. */
const BLURRED_SCALE = 0.25

/** Decodes pictures no larger than they are shown. */
export function PictureView({
  sources,
  fit = 'cover',
  blurRadius = 0,
  instant = false,
  onLoad,
  ...rest
}: PictureProps) {
  const resizeMultiplier = blurRadius ? BLURRED_SCALE : 1
  const decodingProps = { resizeMethod: 'resize', resizeMultiplier } as const
  return (
    <Image
      {...rest}
      {...decodingProps}
      source={[...sources]}
      resizeMode={fit}
      // The blur is applied to the smaller, decoded picture.
      blurRadius={blurRadius * resizeMultiplier}
      fadeDuration={instant ? 0 : undefined}
      onLoad={
        onLoad && (({ nativeEvent: { source } }) => onLoad({ width: source.width, height: source.height }))
      }
    />
  )
}
