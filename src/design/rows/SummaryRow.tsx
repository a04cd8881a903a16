import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isTextNode } from '../kit/wrapStrings'
import { theme, web } from '../theme'

const line = { fontSize: theme.fontSize[16], lineHeight: 24 } as const

/** Text styles of the values, for callers that render a value themselves. */
export const summaryText = StyleSheet.create({
  value: { ...line, color: web.text1, fontWeight: '500' },
  strong: { ...line, color: web.text1, fontWeight: '700' },
})

interface SummaryRowProps {
  label: ReactNode
  value?: ReactNode
  tone?: 'default' | 'strong' | 'brand'
  /** Shown before the value. */
  badge?: ReactNode
  testID?: string
  valueTestID?: string
}

/** True for a text, and for a text in several pieces. */
const isAllText = (value: ReactNode) => (Array.isArray(value) ? value.every(isTextNode) : isTextNode(value))

/** A label and its value. They are on two lines when one line is too short for both. */
export function SummaryRow({ label, value, tone = 'default', badge, testID, valueTestID }: SummaryRowProps) {
  const isTextValue = value !== '' && isAllText(value)
  return (
    <View testID={testID} style={styles.row}>
      {isTextNode(label) ? <Text style={styles.label}>{label}</Text> : label}
      <View style={styles.end}>
        {/* Without this view, the badge would align itself to the top instead of the centre. */}
        {!!badge && <View>{badge}</View>}
        {isTextValue ? (
          <Text
            selectable
            testID={valueTestID}
            style={[
              tone === 'strong' ? summaryText.strong : summaryText.value,
              styles.value,
              tone === 'brand' && styles.brand,
            ]}
          >
            {value}
          </Text>
        ) : (
          value !== '' && value
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: theme.space[12],
    rowGap: theme.space[4],
  },
  label: { ...line, color: web.text2, fontWeight: '400', flexShrink: 0, maxWidth: '100%' },
  end: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    minWidth: 0,
    marginLeft: 'auto',
    gap: theme.space[8],
  },
  value: { flexShrink: 1, textAlign: 'right' },
  brand: { color: web.brandText },
})
