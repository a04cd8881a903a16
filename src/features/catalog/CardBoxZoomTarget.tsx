import { View } from 'react-native'
import type { ImageBox } from '@/rules/design/sizedImageUrl'
import type { CardArt } from './openFromCard'

/** Size of a separate zoom target. Always null on Android, where the app animates the zoom itself. */
export const cardBoxFor = (_art: CardArt | null, _poster: ImageBox): ImageBox | null => null

export const CardBoxZoomTarget = ({ box: { width, height } }: { box: ImageBox }) => (
  <View style={{ width, height, pointerEvents: 'none' }} />
)
