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
  /** The same picture in several sizes. */
  sources: readonly PictureSource[]
  style?: StyleProp<ImageStyle>
  fit?: 'cover' | 'contain' | 'stretch' | 'center'
  /** In points, at the size at which the picture is shown. */
  blurRadius?: number
  /** True to show the picture without a fade-in. */
  instant?: boolean
  /**
   * Called with the size of the decoded picture in pixels. The file may be larger, so use only the
   * proportions.
   */
  onLoad?: (size: PictureSize) => void
  onLayout?: (event: LayoutChangeEvent) => void
  onError?: () => void
  /** Label for screen readers. Without it, they skip the picture. */
  accessibilityLabel?: string
}
