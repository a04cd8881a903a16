import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { theme, web } from '@/design/theme'

/** Keeps text and buttons off the edge, which only players and stages reach. */
export const Inset = ({ children }: { children?: ReactNode }) => <View style={styles.inset}>{children}</View>

const styles = StyleSheet.create({
  inset: { gap: theme.space[12], paddingHorizontal: web.gutter, alignItems: 'flex-start' },
})
