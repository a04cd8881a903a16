import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Icon } from '../icons/Icon'
import { theme, web } from '../theme'
import { useLargeText } from '../useLargeText'
import { OptionList, type OptionListItem } from './OptionList'
import { settingRowStyles } from './settingRowStyles'

interface ChoiceAccordionProps<Value extends string> {
  testID: string
  label: string
  value: string | null
  valueLabel: string
  choices: readonly OptionListItem<Value>[]
  open: boolean
  /** Called with the new value of `open`, so also when the row closes. */
  onOpen: (open: boolean) => void
  onChange: (value: Value) => void
}

/** A settings row that shows the current choice and expands to all of them. Choosing one closes it. */
export function ChoiceAccordion<Value extends string>({
  testID,
  label,
  value,
  valueLabel,
  choices,
  open,
  onOpen: setOpen,
  onChange,
}: ChoiceAccordionProps<Value>) {
  const isLargeText = useLargeText()
  function pick(next: Value) {
    onChange(next)
    setOpen(false)
  }
  return (
    <View style={settingRowStyles.frame}>
      <Pressable
        testID={`${testID}-row`}
        accessibilityRole="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={[settingRowStyles.line, open && styles.open]}
      >
        <Text style={[settingRowStyles.label, styles.label]}>{label}</Text>
        <Text numberOfLines={isLargeText ? 2 : 1} style={[settingRowStyles.value, styles.value]}>
          {valueLabel}
        </Text>
        <View style={open ? styles.up : styles.down}>
          <Icon name="chevron" size={16} color={web.text2} />
        </View>
      </Pressable>
      {open && (
        <View style={styles.choices}>
          <OptionList testID={testID} label={label} value={value} options={choices} onPick={pick} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  open: { backgroundColor: web.glass, borderRadius: theme.radius.sm },
  label: { flex: 1 },
  value: { maxWidth: '50%', textAlign: 'right' },
  up: { transform: [{ rotate: '-90deg' }] },
  down: { transform: [{ rotate: '90deg' }] },
  choices: { paddingBottom: theme.space[8] },
})
