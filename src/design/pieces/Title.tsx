import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'

export const Title = ({ children }: { children?: ReactNode }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {children}
  </Text>
)

const styles = StyleSheet.create({ title: { ...appText.display, color: web.text1 } })
