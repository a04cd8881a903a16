import type { ReactNode } from 'react'
import { StyleSheet, Text, View, type TextStyle } from 'react-native'
import { theme } from '../theme'

interface DotPairProps {
  first: string
  /** Comes after a dot, or on a line of its own. */
  children: ReactNode
  /** How the first fact and the dot are written. */
  look: TextStyle
}

/** Two facts in a line. Where they need two, neither ends nor begins with the dot. */
export const DotPair = ({ first, look, children }: DotPairProps) => (
  <View style={styles.window}>
    <View style={styles.line}>
      <Text style={[look, styles.first]}>{first}</Text>
      <View style={styles.rest}>
        <Text aria-hidden style={[look, styles.dot]}>
          ·
        </Text>
        {children}
      </View>
    </View>
  </View>
)

const DOT = theme.space[12]
/** The window cuts off touch areas, too. */
const REACH = theme.space[12]

const styles = StyleSheet.create({
  /** The dot lies left of this window where the rest has a line of its own. */
  window: { overflow: 'hidden', marginVertical: -REACH, paddingVertical: REACH, pointerEvents: 'box-none' },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    marginLeft: -DOT,
    pointerEvents: 'box-none',
  },
  first: { marginLeft: DOT },
  rest: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', pointerEvents: 'box-none' },
  dot: { width: DOT, textAlign: 'center' },
})
