import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'

/** One line of the small print under the packs. */
export const InfoLine = ({ children }: { children: ReactNode }) => <Text style={styles.line}>{children}</Text>

const styles = StyleSheet.create({ line: { ...appText.label, color: web.text3 } })
