import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { appText } from '@/design/appStyles'
import { BulletItem } from '@/design/pieces/BulletItem'
import { web } from '@/design/theme'

/** One bullet point of the small print below the coin packs. */
export const InfoLine = ({ children }: { children: ReactNode }) => (
  <BulletItem style={styles.line}>{children}</BulletItem>
)

const styles = StyleSheet.create({ line: { ...appText.label, color: web.text3 } })
