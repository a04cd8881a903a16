import { useState } from 'react'
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { theme, web } from '@/design/theme'
import { collapsedSynopsis, exceedsTwoLines } from '@/rules/catalog/collapsedSynopsis'

/** The first two lines of a synopsis, with a button that opens the whole text in a sheet. */
export function WorkSynopsis({ text }: { text: string }) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const { width, fontScale } = useWindowDimensions()
  const [open, setOpen] = useState(false)
  const [heights, setHeights] = useState({ whole: 0, shown: 0 })
  const isMeasured = heights.whole > 0 && heights.shown > 0
  const excerpt = collapsedSynopsis(text)
  // True when the synopsis has more than two lines and needs the button that opens the whole text. An
  // estimate until the text is measured. The 1 allows for rounding.
  const isLong = isMeasured ? heights.whole > heights.shown + 1 : exceedsTwoLines(excerpt, width / fontScale)

  const measure = (key: keyof typeof heights, value: number) =>
    setHeights(current => (current[key] === value ? current : { ...current, [key]: value }))
  return (
    <View style={styles.block}>
      {/* Hidden from screen readers, which use the button below instead. */}
      <Pressable accessible={false} tabIndex={-1} disabled={!isLong} onPress={() => setOpen(true)}>
        <Text
          numberOfLines={2}
          style={styles.text}
          onLayout={event => measure('shown', event.nativeEvent.layout.height)}
        >
          {excerpt}
        </Text>
        <Text
          aria-hidden
          style={[styles.text, styles.whole]}
          onLayout={event => measure('whole', event.nativeEvent.layout.height)}
        >
          {excerpt}
        </Text>
      </Pressable>
      {isLong && (
        <KTextButton
          tone="strong"
          size="m"
          onPress={() => setOpen(true)}
          layout={[styles.more, !isMeasured && styles.unseen]}
        >
          {message(locale, 'work.synopsisMore')}
        </KTextButton>
      )}
      <BottomSheet
        visible={open}
        onClose={() => setOpen(false)}
        closeLabel={message(locale, 'common.close')}
        style={styles.sheet}
      >
        <SheetHeader
          title={message(locale, 'work.synopsisTitle')}
          closeLabel={message(locale, 'common.close')}
          onClose={() => setOpen(false)}
        />
        <SheetScrollView contentContainerStyle={{ paddingBottom: bottom + appSpace.row }}>
          <Text selectable style={styles.full}>
            {text}
          </Text>
        </SheetScrollView>
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignSelf: 'stretch' },
  /** Browsers draw the ellipsis beyond the end of a centred line. The padding keeps it visible. */
  text: { ...appText.body, color: web.text2, textAlign: 'center', paddingHorizontal: theme.space[12] },
  whole: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
  more: { alignSelf: 'center', marginTop: theme.space[6] },
  unseen: { opacity: 0 },
  sheet: { maxHeight: '90%', paddingHorizontal: web.gutter },
  full: { ...appText.body, marginTop: theme.space[8], color: web.text2 },
})
