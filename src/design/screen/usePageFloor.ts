import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFootCover } from './footCover'

const FLOOR = 40

/** The room below a page's last content: it scrolls clear of the phone's own bar and of what floats over every page. */
export const usePageFloor = () => FLOOR + Math.max(useSafeAreaInsets().bottom, useFootCover())
