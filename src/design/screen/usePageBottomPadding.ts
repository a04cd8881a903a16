import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBottomInset } from './bottomInset'

const FLOOR = 40

/** Returns the padding that lets a page's content scroll clear of whatever covers the page's bottom. */
export const usePageBottomPadding = () => FLOOR + Math.max(useSafeAreaInsets().bottom, useBottomInset())
