import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { appText } from '@/design/appStyles'
import { Bulleted } from '@/design/pieces/Bulleted'
import { web } from '@/design/theme'

/** One point of the small print under the packs. */
export const InfoLine = ({ children }: { children: ReactNode }) => (
  <Bulleted style={styles.line}>{children}</Bulleted>
)

const styles = StyleSheet.create({ line: { ...appText.label, color: web.text3 } })
