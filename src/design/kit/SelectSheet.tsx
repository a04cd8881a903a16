import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { screenReader } from '@/platform/screenReader'
import { appSize, appType } from '../appStyles'
import { Icon } from '../icons/Icon'
import { BottomSheet } from '../sheet/BottomSheet'
import { DialogTitle } from '../sheet/DialogTitle'
import { SheetScrollView } from '../sheet/SheetScrollView'
import { theme, web } from '../theme'
import { ariaState, disabledStyle } from './control'
import { KSearchField } from './KSearchField'
import { matchingOptions, type KSelectOption } from './matchingOptions'
import { menuItemStyles } from './menuItemStyles'

/** Delay after the last change of the results before their number is announced. */
const ANNOUNCE_AFTER_MS = 400

/** Rows shown above the chosen option when the list opens. */
const ROWS_ABOVE = 2

interface SelectSheetProps {
  visible: boolean
  label: string
  value: string
  options: readonly KSelectOption[]
  search: boolean
  onClose: () => void
  onPick: (value: string) => void
}

export function SelectSheet({ visible, label, value, options, search, onClose, onPick }: SelectSheetProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const [query, setQuery] = useState('')
  // Height of the whole list, kept during a search so that the sheet does not resize.
  const [listHeight, setListHeight] = useState<number>()
  if (!visible && query) setQuery('')

  const listedOptions = search ? matchingOptions(options, query) : options
  useEffect(() => {
    if (!query.trim()) return
    const timer = setTimeout(
      () => screenReader.announce(message(locale, 'kitSelect.results', { count: listedOptions.length })),
      ANNOUNCE_AFTER_MS,
    )
    return () => clearTimeout(timer)
  }, [query, listedOptions.length, locale])

  const chosenIndex = options.findIndex(option => option.value === value)
  const startOffset = Math.max(0, chosenIndex - ROWS_ABOVE) * appSize.target
  return (
    <BottomSheet
      visible={visible}
      onClose={onClose}
      closeLabel={message(locale, 'consumerDialog.closeSheet')}
      avoidKeyboard={search}
      style={styles.sheet}
    >
      <DialogTitle style={styles.title}>{label}</DialogTitle>
      {search && (
        <KSearchField
          value={query}
          onChange={setQuery}
          label={message(locale, 'kitSelect.search')}
          placeholder={message(locale, 'kitSelect.search')}
          clearLabel={message(locale, 'kitSelect.clearSearch')}
          layout={styles.search}
        />
      )}
      <SheetScrollView
        contentOffset={{ x: 0, y: startOffset }}
        onContentSizeChange={(_, contentHeight) => {
          if (!query) setListHeight(contentHeight)
        }}
        style={search && { height: listHeight }}
        contentContainerStyle={[styles.list, { paddingBottom: bottom + theme.space[16] }]}
      >
        <View accessibilityRole="radiogroup" accessibilityLabel={label}>
          {listedOptions.map(option => (
            <Option
              key={option.value}
              option={option}
              chosen={option.value === value}
              onPick={() => onPick(option.value)}
            />
          ))}
        </View>
        {search && !listedOptions.length && (
          <Text style={styles.none}>{message(locale, 'kitSelect.noResults')}</Text>
        )}
      </SheetScrollView>
    </BottomSheet>
  )
}

interface OptionProps {
  option: KSelectOption
  chosen: boolean
  onPick: () => void
}

function Option({ option: { label, detail, disabled }, chosen, onPick }: OptionProps) {
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={detail ? `${label}, ${detail}` : label}
      {...ariaState({ checked: chosen, disabled })}
      disabled={disabled}
      onPress={onPick}
      style={({ pressed }) => [
        menuItemStyles.item,
        styles.option,
        pressed && menuItemStyles.pressed,
        disabled && disabledStyle,
      ]}
    >
      <View style={styles.words}>
        <Text style={[menuItemStyles.label, chosen && styles.chosen]}>{label}</Text>
        {!!detail && <Text style={styles.detail}>{detail}</Text>}
      </View>
      {chosen && <Icon name="check" size={18} color={web.text1} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  /** Keeps part of the page visible above a long list. */
  sheet: { maxHeight: '85%' },
  title: {
    ...appType.subtitle,
    color: web.text1,
    marginHorizontal: theme.space[16],
    marginBottom: theme.space[12],
  },
  search: { marginHorizontal: theme.space[16], marginBottom: theme.space[8] },
  list: { paddingHorizontal: theme.space[4] },
  option: { gap: theme.space[12] },
  words: { flex: 1, paddingVertical: theme.space[8] },
  chosen: { fontWeight: '700' },
  detail: { ...appType.caption, color: web.text2 },
  none: {
    color: web.text2,
    fontSize: theme.fontSize[14],
    lineHeight: 20,
    fontWeight: '400',
    marginHorizontal: theme.space[16],
    marginVertical: theme.space[12],
  },
})
