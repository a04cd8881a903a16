import { Easing, FadeIn } from 'react-native-reanimated'
import { SHEET_MOTION } from '@/rules/design/sheetMotion'

/** How content comes in that had to be waited for. */
export const arrivalFade = () => FadeIn.duration(SHEET_MOTION.ms).easing(Easing.bezier(...SHEET_MOTION.enter))
