import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { theme, web } from '@/design/theme'

/**
 * Side padding for text and buttons. Videos are rendered outside it, because they use the page's full width.
 */
export const SidePadding = ({ children }: { children?: ReactNode }) => (
  <View style={styles.inset}>{children}</View>
)

const styles = StyleSheet.create({
  inset: { gap: theme.space[12], paddingHorizontal: web.gutter, alignItems: 'flex-start' },
})
