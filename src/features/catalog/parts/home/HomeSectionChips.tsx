import { ScrollView, StyleSheet } from 'react-native'
import { appSpace } from '@/design/appStyles'
import { reachOf } from '@/design/kit/control'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { smallTab } from '@/design/rows/SlidingTabRow'
import { theme } from '@/design/theme'

interface HomeSectionChipsProps<Value extends string> {
  chips: readonly Readonly<{ value: Value; text: string }>[]
  value: Value
  onPick: (value: Value) => void
  label: string
}

/** Switches between the views of the home screen. */
export const HomeSectionChips = <Value extends string>({
  chips,
  value,
  onPick,
  label,
}: HomeSectionChipsProps<Value>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.scroller}
    contentContainerStyle={styles.content}
  >
    <KTabs size="s" accessibilityLabel={label}>
      {chips.map(chip => (
        <KTab
          key={chip.value}
          testID={`home-${chip.value}`}
          selected={chip.value === value}
          onPress={() => onPick(chip.value)}
        >
          {chip.text}
        </KTab>
      ))}
    </KTabs>
  </ScrollView>
)

/** A scroller cuts touches off at its edges, so it is as high as the tabs reach. */
const reach = reachOf(smallTab.box.height)

const styles = StyleSheet.create({
  scroller: { flexGrow: 0, marginBottom: -reach },
  content: { paddingHorizontal: appSpace.gutter, paddingTop: theme.space[8], paddingBottom: reach },
})
