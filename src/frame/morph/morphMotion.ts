import { Easing } from 'react-native-reanimated'

export const MORPH_MS = 520
export const MORPH_EASE = Easing.bezier(0.32, 0.72, 0, 1)
