import { View } from 'react-native'
import type { ImageBox } from '@/rules/design/sizedImageUrl'
import type { CardArt } from './openFromCard'

/** The box in which a card lands that keeps its own shape. Only systems that draw the way themselves need one. */
export const cardBoxFor = (_art: CardArt | null, _poster: ImageBox): ImageBox | null => null

export const CardBoxZoomTarget = ({ box: { width, height } }: { box: ImageBox }) => (
  <View style={{ width, height, pointerEvents: 'none' }} />
)
