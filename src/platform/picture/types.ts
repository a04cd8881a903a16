import type { ImageStyle, LayoutChangeEvent, StyleProp } from 'react-native'

export interface PictureSource {
  uri: string
  headers?: Readonly<Record<string, string>>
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
  onLoad?: () => void
  onLayout?: (event: LayoutChangeEvent) => void
}
