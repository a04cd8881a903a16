import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { appInput } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState, verticalHitSlop } from '@/design/kit/control'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { controlId } from '@/rules/controlId'
import { phrase, type Phrase } from '@/rules/phrase'
import { IssueText } from './IssueText'
import { fieldLabelStyle } from './StudioField'
import { studioStyles, studioColor } from './studioStyles'

export interface ChoiceOption {
  /** An empty string means that nothing is selected. */
  value: string
  label: string
}

interface ChooseProps {
  label: string
  /** If no option has this value, "Not linked" is shown. */
  value: string
  options: readonly ChoiceOption[]
  onChange: (value: string) => void
  disabled?: boolean
  testID?: string
  issueKey?: string
  error?: string | null
}

/** Selects one of several options from a list that opens inside the form. */
export function Choose({
  label,
  value,
  options,
  onChange,
  disabled = false,
  testID,
  issueKey,
  error,
}: ChooseProps) {
  const { locale } = useVorda()
  const id = testID ?? `choice-${controlId(label)}`
  const lines = useLargeText() ? 2 : 1
  const [opened, setOpened] = useState(false)
  const open = opened && !disabled
  const valueLabel = options.find(option => option.value === value)?.label ?? phrase(NOT_LINKED_LABEL, locale)

  function choose(next: string) {
    setOpened(false)
    onChange(next)
  }

  return (
    <View style={styles.choice}>
      <Text style={fieldLabelStyle}>{label}</Text>
      <IssueText field issueKey={issueKey} message={error} />
      <View>
        <Pressable
          testID={id}
          accessibilityRole="button"
          accessibilityLabel={`${label}, ${valueLabel}`}
          {...ariaState({ disabled, expanded: open })}
          hitSlop={hitSlop}
          disabled={disabled}
          onPress={() => setOpened(!open)}
          style={[
            appInput.box,
            studioStyles.select,
            open && appInput.focus,
            !!error && styles.wrong,
            disabled && styles.disabled,
          ]}
        >
          <Text numberOfLines={lines} style={studioStyles.selectValue}>
            {valueLabel}
          </Text>
          <View style={open ? styles.up : styles.down}>
            <Icon name="chevron" size={16} color={web.text2} />
          </View>
        </Pressable>
        {open && (
          <View style={studioStyles.menu}>
            {options.map(option => {
              const isSelected = option.value === value
              return (
                <Pressable
                  key={option.value}
                  testID={`${id}-option-${option.value || 'none'}`}
                  accessibilityRole="button"
                  {...ariaState({ selected: isSelected })}
                  onPress={() => choose(option.value)}
                  style={({ pressed }) => [studioStyles.menuItem, pressed && styles.pressed]}
                >
                  <Text style={[studioStyles.text, styles.optionText, isSelected && styles.current]}>
                    {option.label}
                  </Text>
                  {isSelected && <Icon name="check" size={18} color={web.text1} />}
                </Pressable>
              )
            })}
          </View>
        )}
      </View>
    </View>
  )
}

const hitSlop = verticalHitSlop(appInput.box.minHeight)

/** The text that `Choose` shows while nothing is selected. */
export const NOT_LINKED_LABEL: Phrase = {
  en: 'Not linked',
  ko: '선택 안 함',
  ja: '選択なし',
  'zh-Hant': '未選擇',
  'zh-Hans': '未选择',
  pt: 'Nada selecionado',
  es: 'Sin seleccionar',
}

const styles = StyleSheet.create({
  choice: { gap: theme.space[8] },
  wrong: { borderColor: studioColor.error },
  disabled: { opacity: 0.4 },
  /** The icon points to the right, so these styles turn it up or down. */
  up: { transform: [{ rotate: '-90deg' }] },
  down: { transform: [{ rotate: '90deg' }] },
  pressed: { backgroundColor: web.surface3 },
  optionText: { flex: 1 },
  current: { fontWeight: '700' },
})
