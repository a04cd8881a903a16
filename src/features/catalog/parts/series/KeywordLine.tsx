import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { appSize, appText } from '@/design/appStyles'
import { hitSlopFor } from '@/design/kit/control'
import { kit, theme, web } from '@/design/theme'

interface KeywordLineProps {
  label: string
  /** The chips. */
  children?: ReactNode
}

/** Width of the label at normal text size, enough for the longest word. */
const labelWidth = (locale: UiLocale) => (locale === 'pt' ? 96 : 84)

export function KeywordLine({ label, children }: KeywordLineProps) {
  const { locale } = useVorda()
  const { fontScale } = useWindowDimensions()
  return (
    <View style={styles.line}>
      <Text numberOfLines={2} style={[styles.label, { width: labelWidth(locale) * Math.max(1, fontScale) }]}>
        {label}
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        accessibilityLabel={label}
        style={styles.scroller}
        contentContainerStyle={styles.chips}
      >
        {children}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingLeft: web.gutter },
  /** The padding separates the labels of neighbouring lines when large text breaks them into two rows. */
  label: {
    ...appText.caption,
    marginRight: theme.space[12],
    paddingVertical: theme.space[4],
    color: web.text3,
  },
  scroller: { flex: 1 },
  /** A scroll view ignores touches outside its edges, so the padding covers the touch area of the chips. */
  chips: { gap: kit.chip.gap, paddingRight: web.gutter, paddingVertical: hitSlopFor(appSize.chip) },
})
