import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBottomInset } from './bottomInset'

const FLOOR = 40

/**
 * Returns the bottom padding of a page's content, so that its end can be scrolled above everything that
 * covers the page.
 */
export const usePageBottomPadding = () => FLOOR + Math.max(useSafeAreaInsets().bottom, useBottomInset())
