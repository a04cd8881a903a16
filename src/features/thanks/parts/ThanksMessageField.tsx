import { useEffect, useRef, useState } from 'react'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityAnchor } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KChip } from '@/design/kit/KChip'
import { KIconButton } from '@/design/kit/KIconButton'
import { theme, web } from '@/design/theme'
import { useMyChannel } from '@/features/account/MyChannelProvider'
import { keyboard } from '@/platform/keyboard'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { insertThanksEmoji, THANKS_MESSAGE_LIMIT, type ThanksDraft } from '@/rules/thanks/thanksDraft'
import { THANKS_TEXTS } from '@/rules/thanks/thanksTexts'
import { ThanksBadge } from '../ThanksBadge'
import { ThanksEmojiPicker } from './ThanksEmojiPicker'

interface ThanksMessageFieldProps {
  draft: ThanksDraft
  onChange: (patch: Partial<ThanksDraft>) => void
  /** True when the message can't be sent as it is. */
  refused: boolean
  /** True when the Thanks can no longer be changed. */
  locked: boolean
  /** True when an unfinished earlier Thanks prevents a new one. */
  blocked: boolean
  emojisOpen: boolean
  onEmojisOpen: (emojisOpen: boolean) => void
  currentScene: (() => CommunityAnchor | null | undefined) | undefined
}

/** The field for the message. It looks like a published comment. */
export function ThanksMessageField({
  draft,
  onChange,
  refused,
  locked,
  blocked,
  emojisOpen,
  onEmojisOpen,
  currentScene,
}: ThanksMessageFieldProps) {
  const { viewer, locale } = useVorda()
  const { current: channel } = useMyChannel()
  const say = useWords(THANKS_TEXTS)
  const field = useRef<TextInput>(null)
  const [focused, setFocused] = useState(false)
  const [selection, setSelection] = useState({ start: draft.body.length, end: draft.body.length })
  // Position of the caret after an emoji was inserted. Null when the field controls the caret itself.
  const [caret, setCaret] = useState<typeof selection | null>(null)
  const readOnly = locked || blocked

  useEffect(() => {
    if (caret) field.current?.focus()
  }, [caret])

  function insert(emoji: string) {
    const inserted = insertThanksEmoji(draft.body, emoji, selection)
    onEmojisOpen(false)
    if (!inserted) return
    setSelection(inserted.selection)
    setCaret(inserted.selection)
    onChange({ body: inserted.body, editing: true })
  }

  const { anchor } = draft
  const sceneTime = anchor && clockLabel(anchor.offsetSeconds)
  return (
    <>
      <View style={[styles.card, focused && styles.focused, refused && styles.refused]}>
        {/* Shows the viewer's channel, if there is one, although the name beside it is the viewer's. */}
        <KAvatar
          size={32}
          tone="neutral"
          // Without an image, the avatar shows the first letter of this name.
          name={channel?.name ?? viewer?.name ?? 'A'}
          imageUrl={channel?.imageUrl}
        />
        <View style={styles.words}>
          <View style={styles.head}>
            <Text numberOfLines={1} style={styles.name}>
              {viewer?.name}
            </Text>
            {draft.coins > 0 && <ThanksBadge coins={draft.coins} />}
          </View>
          <View style={styles.message}>
            <TextInput
              ref={field}
              testID="thanks-message"
              multiline
              maxLength={THANKS_MESSAGE_LIMIT}
              value={draft.body}
              placeholder={say('addMessage')}
              placeholderTextColor={web.text3}
              accessibilityLabel={say('message')}
              aria-invalid={refused}
              editable={!readOnly}
              onFocus={() => {
                setFocused(true)
                onChange({ editing: true })
              }}
              onBlur={() => setFocused(false)}
              onChangeText={body => onChange({ body })}
              selection={caret ?? undefined}
              onSelectionChange={({ nativeEvent }) => {
                setSelection(nativeEvent.selection)
                setCaret(null)
              }}
              style={[styles.field, browserField]}
            />
            <KIconButton
              size="s"
              testID="thanks-emoji"
              label={say('emojis')}
              aria-expanded={emojisOpen}
              disabled={readOnly}
              onPress={() => {
                keyboard.dismiss()
                onChange({ editing: true })
                onEmojisOpen(!emojisOpen)
              }}
            >
              <Icon name="smile" size={20} color={emojisOpen ? web.text1 : web.text2} />
            </KIconButton>
          </View>
          {/* `blocked` disables only the text field and the emojis, not these options. */}
          <View style={styles.options}>
            <KChip
              role="checkbox"
              aria-checked={draft.spoiler}
              pressed={draft.spoiler}
              disabled={locked}
              accessibilityLabel={say('spoiler')}
              icon={<Icon name="eyeOff" size={14} />}
              onPress={() => onChange({ spoiler: !draft.spoiler })}
            >
              {message(locale, 'commentComposer.spoiler')}
            </KChip>
            {currentScene && (
              <KChip
                role="checkbox"
                aria-checked={sceneTime !== null}
                pressed={sceneTime !== null}
                disabled={locked}
                accessibilityLabel={[say('scene'), sceneTime].filter(Boolean).join(' · ')}
                icon={<Icon name="clock" size={14} />}
                onPress={() => onChange({ anchor: anchor ? null : (currentScene() ?? null) })}
              >
                {sceneTime ?? say('scene')}
              </KChip>
            )}
          </View>
        </View>
      </View>
      {emojisOpen && <ThanksEmojiPicker onChoose={insert} />}
    </>
  )
}

/** In browsers, lets the field grow with its text and removes its outline. */
const browserField = { fieldSizing: 'content', outlineStyle: 'none' } as object

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: theme.space[12],
    padding: theme.space[12],
    borderWidth: theme.borderWidth[1],
    borderColor: 'transparent',
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  focused: { borderColor: web.text3 },
  refused: { borderColor: web.brandText },
  words: { flex: 1, gap: theme.space[8] },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  name: { ...appText.labelMedium, flexShrink: 1, color: web.text2 },
  message: { flexDirection: 'row', alignItems: 'flex-end', gap: theme.space[8] },
  field: {
    ...appText.body,
    flex: 1,
    minHeight: 2 * appText.body.lineHeight,
    padding: 0,
    color: web.text1,
    textAlignVertical: 'top',
  },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space[8] },
})
