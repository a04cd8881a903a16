import { Easing, withTiming } from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

/** Fades an opacity to 1. Reanimated's own entering animations would slow down the app's start. */
export const arrivalFade = (ms: number = SHEET_MOTION.ms) =>
  withTiming(1, { duration: ms, easing: Easing.bezier(...SHEET_MOTION.enter) })
