import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { appLine } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

interface StickyActionBarProps {
  children?: ReactNode
  testID?: string
}

/** A bar at the bottom of its parent, for the pay button and the text beside it. No page shows it yet. */
export const StickyActionBar = ({ children, testID }: StickyActionBarProps) => (
  <View testID={testID} style={styles.bar}>
    {children}
  </View>
)

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: theme.space[8],
    paddingVertical: theme.space[12],
    paddingHorizontal: web.gutter,
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
    backgroundColor: web.canvas,
  },
})
