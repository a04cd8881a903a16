import { View } from 'react-native'
import type { ImageBox } from '@/rules/design/sizedImageUrl'
import type { CardArt } from './openFromCard'

/** Size of the view that a native zoom transition ends in. Always null, as Android has no such transition. */
export const cardBoxFor = (_art: CardArt | null, _poster: ImageBox): ImageBox | null => null

export const CardBoxZoomTarget = ({ box: { width, height } }: { box: ImageBox }) => (
  <View style={{ width, height, pointerEvents: 'none' }} />
)
