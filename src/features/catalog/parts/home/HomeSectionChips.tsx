import { StyleSheet } from 'react-native'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { theme, web } from '@/design/theme'

interface HomeSectionChipsProps<Value extends string> {
  chips: readonly Readonly<{ value: Value; text: string }>[]
  value: Value
  onPick: (value: Value) => void
  label: string
  overPicture: boolean
}

/** Switches between the views of the home screen. */
export const HomeSectionChips = <Value extends string>({
  chips,
  value,
  onPick,
  label,
  overPicture,
}: HomeSectionChipsProps<Value>) => (
  <KTabs size="s" accessibilityLabel={label} inset={web.gutter} layout={styles.row}>
    {chips.map(chip => (
      <KTab
        key={chip.value}
        testID={`home-${chip.value}`}
        selected={chip.value === value}
        bright={overPicture}
        onPress={() => onPick(chip.value)}
      >
        {chip.text}
      </KTab>
    ))}
  </KTabs>
)

const styles = StyleSheet.create({ row: { marginTop: theme.space[8] } })
