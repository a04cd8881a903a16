import type { StyleProp, ViewStyle } from 'react-native'

/** What makes a list with `pagingEnabled` turn one page for each swipe. */
export interface PagerStyles {
  list: StyleProp<ViewStyle>
  page: StyleProp<ViewStyle>
}
