import type { StyleProp, ViewStyle } from 'react-native'

/** What makes a list with `pagingEnabled` turn one page for each swipe. */
export interface PagerStyles {
  /** What the list and all that comes up over it are cut off by. */
  frame: StyleProp<ViewStyle>
  list: StyleProp<ViewStyle>
  page: StyleProp<ViewStyle>
}
