import { Pressable, StyleSheet, Text, View } from 'react-native'
import { theme, fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { ariaState, type LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { segmented } = vordaTheme.component
const { root, item, label: labelStyle } = segmented.base.enabled
const { selected } = segmented.base
const plain = segmented['variant=text']

interface KSegmentedProps<Value extends string> extends LayoutProps {
  options: readonly { value: Value; label: string }[]
  value: Value
  /** Also called when the selected option is pressed again. */
  onChange: (value: Value) => void
  label: string
  /** `pill` has a background, `text` shows only the labels. */
  variant?: 'pill' | 'text'
}

export function KSegmented<Value extends string>({
  options,
  value,
  onChange,
  label,
  variant = KIT_DEFAULTS.KSegmented.variant,
  layout,
}: KSegmentedProps<Value>) {
  const isPill = variant === 'pill'
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={label}
      style={[styles.group, isPill ? styles.pill : styles.words, layout]}
    >
      {options.map(option => {
        const checked = option.value === value
        return (
          <Pressable
            key={option.value}
            accessibilityRole="radio"
            {...ariaState({ checked })}
            hitSlop={theme.space[6]}
            onPress={() => onChange(option.value)}
            style={[styles.item, isPill && styles.pillItem, isPill && checked && styles.pillItemOn]}
          >
            <Text
              numberOfLines={1}
              style={[styles.label, checked && (isPill ? styles.pillLabelOn : styles.wordOn)]}
            >
              {option.label}
            </Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexShrink: 0 },
  pill: {
    padding: root.padding,
    borderRadius: root.cornerRadius,
    borderWidth: theme.borderWidth[1],
    borderColor: root.strokeColor,
    backgroundColor: root.color,
  },
  words: { gap: plain.enabled.root.gap },
  item: { minHeight: item.minHeight, justifyContent: 'center' },
  pillItem: { alignItems: 'center', paddingHorizontal: item.paddingX, borderRadius: item.cornerRadius },
  pillItemOn: { backgroundColor: selected.item.color },
  label: { fontSize: labelStyle.fontSize, color: labelStyle.color, fontWeight: '400' },
  pillLabelOn: { color: selected.label.color, fontWeight: fontWeightOf(selected.label.fontWeight) },
  wordOn: {
    color: plain.selected.label.color,
    fontWeight: fontWeightOf(plain.selected.label.fontWeight),
  },
})
