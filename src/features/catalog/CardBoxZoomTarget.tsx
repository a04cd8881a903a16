import { View } from 'react-native'
import type { ImageBox } from '@/rules/design/sizedImageUrl'
import type { CardArt } from './openFromCard'

/**
 * Returns the size of the view in which a native zoom transition ends. Android has no native zoom
 * transitions, so this returns null. No page uses it yet.
 */
export const cardBoxFor = (_art: CardArt | null, _poster: ImageBox): ImageBox | null => null

/** The view in which a native zoom transition ends. No page uses it yet. */
export const CardBoxZoomTarget = ({ box: { width, height } }: { box: ImageBox }) => (
  <View style={{ width, height, pointerEvents: 'none' }} />
)
