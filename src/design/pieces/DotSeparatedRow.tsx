import { Children, type ReactNode } from 'react'
import { StyleSheet, Text, View, type TextStyle } from 'react-native'
import { theme } from '../theme'

interface DotSeparatedRowProps {
  /** Texts and elements. Null, false and empty ones are left out. */
  children: ReactNode
  /** Text style of the facts and the dots. */
  look: TextStyle
}

/**
 * Facts in a row, with dots between them but not at the ends of wrapped lines. Each fact has a dot before it;
 * `styles.window` hides the dots at the start of a line.
 */
export const DotSeparatedRow = ({ look, children }: DotSeparatedRowProps) => (
  <View style={styles.window}>
    <View style={styles.line}>
      {Children.toArray(children)
        .filter(Boolean)
        .map((fact, index) => (
          <View key={index} style={styles.entry}>
            <Text aria-hidden style={[look, styles.dot]}>
              ·
            </Text>
            {typeof fact === 'string' ? <Text style={[look, styles.fact]}>{fact}</Text> : fact}
          </View>
        ))}
    </View>
  </View>
)

const DOT = theme.space[12]
/**
 * Extra space above and below the row. Without it, `overflow: 'hidden'` would cut off the touch areas of the
 * children.
 */
const REACH = theme.space[12]

const styles = StyleSheet.create({
  /** Clips the dots at the start of a line, because `line` begins to the left of this view. */
  window: { overflow: 'hidden', marginVertical: -REACH, paddingVertical: REACH, pointerEvents: 'box-none' },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    marginLeft: -DOT,
    pointerEvents: 'box-none',
  },
  entry: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', pointerEvents: 'box-none' },
  fact: { flexShrink: 1 },
  dot: { flexShrink: 0, width: DOT, textAlign: 'center' },
})
