import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBottomInset } from './bottomInset'

const FLOOR = 40

/** The room below a page's last content: it scrolls clear of the phone's own bar and of what floats over every page. */
export const usePageBottomPadding = () => FLOOR + Math.max(useSafeAreaInsets().bottom, useBottomInset())
