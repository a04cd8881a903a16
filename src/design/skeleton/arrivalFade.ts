import { Easing, withTiming } from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

/** Brings an opacity up to 1. The package's own entrances cost a start dearly. */
export const arrivalFade = (ms: number = SHEET_MOTION.ms) =>
  withTiming(1, { duration: ms, easing: Easing.bezier(...SHEET_MOTION.enter) })
