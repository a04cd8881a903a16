import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { initialWindowMetrics, useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appButton, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KButton } from '@/design/kit/KButton'
import { menuItemStyles } from '@/design/kit/menuItemStyles'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { theme, web } from '@/design/theme'
import { SERIES_SORTS, type SeriesSort } from '@/rules/catalog/homeView'

const LABELS = {
  popular: 'seriesSort.popular',
  latest: 'seriesSort.newest',
  upcoming: 'seriesSort.upcoming',
} as const

interface SortMenuProps {
  value: SeriesSort
  onPick: (sort: SeriesSort) => void
}

export function SortMenu({ value, onPick }: SortMenuProps) {
  const { locale } = useVorda()
  const [open, setOpen] = useState(false)
  const insets = useSafeAreaInsets()
  // Pages are always upright, so phones can use the inset from the app's start. Browsers have none.
  const { bottom } = initialWindowMetrics?.insets ?? insets
  const title = message(locale, 'seriesSort.label')
  const closeLabel = message(locale, 'common.close')
  const currentLabel = message(locale, LABELS[value])

  function pick(sort: SeriesSort) {
    setOpen(false)
    if (sort !== value) onPick(sort)
  }

  return (
    <>
      <KButton
        size="s"
        variant="text"
        accessibilityLabel={`${title}: ${currentLabel}`}
        accessibilityState={{ expanded: open }}
        onPress={() => setOpen(true)}
        layout={styles.button}
      >
        {currentLabel}
        <View style={styles.down}>
          <Icon name="chevron" size={14} color={web.text2} />
        </View>
      </KButton>
      <BottomSheet
        visible={open}
        onClose={() => setOpen(false)}
        closeLabel={closeLabel}
        style={{ paddingBottom: bottom + theme.space[16] }}
      >
        <SheetHeader
          title={title}
          closeLabel={closeLabel}
          onClose={() => setOpen(false)}
          layout={styles.head}
        />
        <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.list}>
          {SERIES_SORTS.map(sort => {
            const isSelected = sort === value
            return (
              <Pressable
                key={sort}
                accessibilityRole="radio"
                {...ariaState({ checked: isSelected })}
                onPress={() => pick(sort)}
                style={({ pressed }) => [menuItemStyles.item, styles.row, pressed && menuItemStyles.pressed]}
              >
                <Text style={[menuItemStyles.label, isSelected && styles.chosen]}>
                  {message(locale, LABELS[sort])}
                </Text>
                {isSelected && <Icon name="check" size={18} color={web.text1} />}
              </Pressable>
            )
          })}
        </View>
      </BottomSheet>
    </>
  )
}

const styles = StyleSheet.create({
  /** Aligns the label, not the touch area, with the page's margin. */
  button: { marginRight: -appButton.s.box.paddingHorizontal },
  down: { transform: [{ rotate: '90deg' }] },
  head: { paddingHorizontal: theme.space[16], marginBottom: theme.space[4] },
  list: { paddingHorizontal: theme.space[4] },
  row: { justifyContent: 'space-between' },
  chosen: { fontWeight: appText.title.fontWeight },
})
