import { Children, Fragment, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native'
import type { LayoutProps } from '../kit/control'
import { theme, web } from '../theme'

interface CentredDotSeparatedRowProps extends LayoutProps {
  /** The entries. False and null are left out. */
  children: ReactNode
}

/** Short entries on a centred line, with dots between them but not at the ends of wrapped lines. */
export function CentredDotSeparatedRow({ children, layout }: CentredDotSeparatedRowProps) {
  // The vertical middle of each entry. It differs between entries on different lines.
  const [middles, setMiddles] = useState<Record<number, number>>({})
  const measureEntry =
    (index: number) =>
    ({ nativeEvent: { layout: box } }: LayoutChangeEvent) => {
      const middle = Math.round(box.y + box.height / 2)
      setMiddles(previous => (previous[index] === middle ? previous : { ...previous, [index]: middle }))
    }
  return (
    <View style={[styles.line, layout]}>
      {Children.toArray(children).map((entry, index) => (
        <Fragment key={index}>
          {index > 0 && <View style={[styles.dot, middles[index] !== middles[index - 1] && styles.unseen]} />}
          <View onLayout={measureEntry(index)} style={styles.entry}>
            {entry}
          </View>
        </Fragment>
      ))}
    </View>
  )
}

const DOT = 3

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: theme.space[8],
  },
  entry: { maxWidth: '100%' },
  dot: { width: DOT, height: DOT, borderRadius: DOT, backgroundColor: web.text3 },
  unseen: { opacity: 0 },
})
