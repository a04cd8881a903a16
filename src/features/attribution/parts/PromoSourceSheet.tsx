import { Pressable, StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { disabledStyle } from '@/design/kit/control'
import { KButton } from '@/design/kit/KButton'
import { menuItemStyles } from '@/design/kit/menuItemStyles'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'

interface PromoSourceSheetProps {
  title: string
  /** Null closes the sheet. */
  sources: readonly string[] | null
  busy: boolean
  onPick: (source: string) => void
  onClose: () => void
}

/** Asks where a creator will post a link, so that the visits from each place are counted separately. */
export function PromoSourceSheet({ title, sources, busy, onPick, onClose }: PromoSourceSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  return (
    <BottomSheet
      visible={sources !== null}
      onClose={onClose}
      closeLabel={message(locale, 'consumerDialog.closeSheet')}
      style={[styles.sheet, { paddingBottom: bottom + theme.space[16] }]}
    >
      <DialogTitle numberOfLines={1} style={styles.title}>
        {title}
      </DialogTitle>
      <SheetScrollView style={styles.list}>
        {sources?.map(source => (
          <Pressable
            key={source}
            accessibilityRole="button"
            disabled={busy}
            onPress={() => onPick(source)}
            style={({ pressed }) => [
              menuItemStyles.item,
              styles.row,
              pressed && menuItemStyles.pressed,
              busy && disabledStyle,
            ]}
          >
            <Text style={menuItemStyles.label}>{source}</Text>
          </Pressable>
        ))}
      </SheetScrollView>
      <KButton variant="tonal" onPress={onClose}>
        {message(locale, 'common.cancel')}
      </KButton>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: theme.space[16] },
  title: { ...appText.headline, color: web.text1 },
  /** Negative margins, so that the labels of the rows align with the title. */
  list: {
    maxHeight: 320,
    marginVertical: theme.space[8],
    marginHorizontal: -menuItemStyles.item.paddingHorizontal,
  },
  row: { minHeight: 48 },
})
