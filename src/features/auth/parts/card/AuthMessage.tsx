import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Notice } from '@/design/kit/Notice'
import { theme } from '@/design/theme'

interface AuthMessageProps {
  kind?: 'error' | 'info'
  children: ReactNode
}

export const AuthMessage = ({ kind = 'error', children }: AuthMessageProps) => (
  <View style={styles.apart}>
    <Notice kind={kind}>{children}</Notice>
  </View>
)

const styles = StyleSheet.create({ apart: { marginVertical: theme.space[4] } })
