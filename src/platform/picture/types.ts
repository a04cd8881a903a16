import type { ImageStyle, LayoutChangeEvent, StyleProp } from 'react-native'

interface PictureSource {
  uri: string
  headers?: Readonly<Record<string, string>>
}

interface PictureSize {
  width: number
  height: number
}

export interface PictureProps {
  /** The sizes of one picture. */
  sources: readonly PictureSource[]
  style?: StyleProp<ImageStyle>
  fit?: 'cover' | 'contain' | 'stretch' | 'center'
  /** In points of the picture as it is shown. */
  blurRadius?: number
  /** Shows at once what would otherwise fade in. */
  instant?: boolean
  /** Tells the size of the picture in its own pixels, of which only the proportions are sure. */
  onLoad?: (size: PictureSize) => void
  onLayout?: (event: LayoutChangeEvent) => void
  onError?: () => void
  /** What a screen reader calls the picture; without it the picture is only decoration. */
  accessibilityLabel?: string
}
