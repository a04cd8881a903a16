import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appSize, appText } from '@/design/appStyles'
import { KChip } from '@/design/kit/KChip'
import { KInput } from '@/design/kit/KInput'
import { theme, web } from '@/design/theme'
import { THANKS_EMOJI_GROUPS, thanksEmojiMatches } from '@/rules/thanks/thanksEmoji'

/**
 * Lets the viewer search for an emoji and choose it. Stays open after a choice, so the parent has to close
 * it.
 */
export function ThanksEmojiPicker({ onChoose }: { onChoose: (emoji: string) => void }) {
  const { locale } = useVorda()
  const [query, setQuery] = useState('')
  const [category, setCategory] = useState<string>('smileys')
  const searching = query.trim() !== ''
  const matches = thanksEmojiMatches(category, query)
  return (
    <View
      role="group"
      testID="emoji-picker"
      accessibilityLabel={message(locale, 'emojiPicker.label')}
      style={styles.panel}
    >
      <KInput
        value={query}
        onChangeText={setQuery}
        placeholder={message(locale, 'emojiPicker.search')}
        accessibilityLabel={message(locale, 'emojiPicker.search')}
        returnKeyType="search"
      />
      <View
        accessibilityRole="tablist"
        accessibilityLabel={message(locale, 'emojiPicker.categories')}
        style={styles.row}
      >
        {THANKS_EMOJI_GROUPS.map(({ key }) => (
          <KChip
            key={key}
            selected={!searching && key === category}
            onPress={() => {
              setCategory(key)
              setQuery('')
            }}
          >
            {message(locale, `emojiPicker.${key}`)}
          </KChip>
        ))}
      </View>
      {searching && <Text style={styles.title}>{message(locale, 'emojiPicker.results')}</Text>}
      {matches.length ? (
        <View style={styles.grid}>
          {/* Screen readers say the first keyword, which is English in all languages of the app. */}
          {matches.map(([emoji, keywords]) => (
            <Pressable
              key={emoji}
              accessibilityRole="button"
              accessibilityLabel={`${emoji} ${keywords.split(' ')[0]}`}
              onPress={() => onChoose(emoji)}
              style={({ pressed }) => [styles.item, pressed && styles.pressed]}
            >
              <Text style={styles.emoji}>{emoji}</Text>
            </Pressable>
          ))}
        </View>
      ) : (
        <Text style={styles.none}>{message(locale, 'emojiPicker.none')}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: {
    gap: theme.space[12],
    padding: theme.space[12],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
  title: { ...appText.labelMedium, color: web.text2 },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  item: {
    width: appSize.target,
    height: appSize.target,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.card,
  },
  pressed: { backgroundColor: web.surface3 },
  emoji: { ...appText.display, color: web.text1 },
  none: { ...appText.label, color: web.text2 },
})
