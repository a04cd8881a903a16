import { StyleSheet } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { web } from '@/design/theme'
import { ConsumerHeader } from './ConsumerHeader'

const EDGES = ['top', 'left', 'right'] as const

/** The default header, for pages on the stack that have no header of their own. */
export const StackHeader = () => (
  <SafeAreaView edges={EDGES} style={styles.header}>
    <ConsumerHeader back />
  </SafeAreaView>
)

const styles = StyleSheet.create({ header: { backgroundColor: web.canvas } })
