import { useState, type RefObject } from 'react'
import { Pressable, StyleSheet, Text, View, type LayoutChangeEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { localeTag } from '@/copy/inline'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { theme, web } from '@/design/theme'
import { onlyInBrowsers } from '@/platform/webOnly'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { collapsedComment } from '@/rules/comments/collapsedComment'
import type { CommentTranslationView } from '@/rules/comments/commentTranslationView'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadableComment } from '@/rules/comments/isReadableComment'
import type { CommentTranslations } from '@/rules/comments/createCommentTranslations'
import { CommentTranslationLine } from '../translation/CommentTranslationLine'
import { SpoilerEye } from '../../SpoilerEye'
import { useScrollBackOnCollapse } from './useScrollBackOnCollapse'

interface CommentTextProps {
  /** The line with the author's name. It scrolls back into view after "Show less". */
  authorRef: RefObject<View | null>
  comment: CommunityComment
  translation: { view: CommentTranslationView; controller: CommentTranslations | null }
  onReveal: () => void
  revealing: boolean
  /** Opens the comment's scene. Null when that isn't possible. */
  onScene: (() => void) | null
  busy: boolean
  onHeight: (height: number) => void
}

/** The text of a comment, or the reason why it can't be read. */
export function CommentText({
  authorRef,
  comment,
  translation,
  onReveal,
  revealing,
  onScene,
  busy,
  onHeight,
}: CommentTextProps) {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const [expanded, setExpanded] = useState(false)
  useScrollBackOnCollapse(authorRef, expanded)
  const { body, spoilerHidden } = comment
  if (!isReadableComment(comment)) return <Text style={styles.gone}>{say('gone')}</Text>
  if (spoilerHidden) {
    return (
      <Pressable
        accessibilityRole="button"
        testID="show-spoiler"
        {...ariaState({ busy: revealing })}
        onPress={onReveal}
        style={styles.spoiler}
      >
        {revealing ? <Spinner diameter={16} color={web.text1} /> : <SpoilerEye />}
        <Text style={styles.show}>{say('showSpoiler')}</Text>
      </Pressable>
    )
  }
  const { view } = translation
  const text = view.kind === 'translated' ? view.text : (body ?? '')
  const collapsedText = collapsedComment(text)
  const isLong = collapsedText !== text
  return (
    <View
      onLayout={(event: LayoutChangeEvent) => onHeight(event.nativeEvent.layout.height)}
      style={styles.block}
    >
      <Text
        selectable
        accessibilityLanguage={view.kind === 'translated' ? localeTag(locale) : undefined}
        style={styles.text}
      >
        {comment.anchor && <SceneButton anchor={comment.anchor} busy={busy} onPress={onScene} />}
        {isLong && !expanded ? `${collapsedText}…` : text}
      </Text>
      {isLong && (
        <KTextButton tone="strong" onPress={() => setExpanded(!expanded)}>
          {message(locale, expanded ? 'community.showLess' : 'community.readMore')}
        </KTextButton>
      )}
      <CommentTranslationLine id={comment.id} {...translation} />
    </View>
  )
}

interface SceneButtonProps {
  anchor: NonNullable<CommunityComment['anchor']>
  busy: boolean
  onPress: (() => void) | null
}

/** The time of the comment's scene, which opens the scene if possible. */
function SceneButton({ anchor, busy, onPress }: SceneButtonProps) {
  const { locale } = useVorda()
  const time = clockLabel(anchor.offsetSeconds)
  const text = anchor.available ? time : time + message(locale, 'community.sceneUnavailable')
  const canOpen = anchor.available && onPress !== null
  return (
    <Text
      // Within a text, TalkBack can only press links, and a pressable text without a role is one.
      {...onlyInBrowsers({ accessibilityRole: 'button' })}
      accessibilityLabel={anchor.available ? message(locale, 'community.jumpToScene', { time }) : text}
      aria-disabled={!canOpen || busy}
      onPress={canOpen && !busy ? onPress : undefined}
      style={canOpen ? styles.scene : styles.sceneOff}
    >
      {text}
      {'  '}
    </Text>
  )
}

const styles = StyleSheet.create({
  block: { gap: theme.space[6] },
  text: { ...appText.body, color: web.text1 },
  gone: { ...appText.body, color: web.text3 },
  spoiler: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8], minHeight: 44 },
  show: { ...appText.labelMedium, color: web.text1 },
  scene: { color: web.scene, fontWeight: '700' },
  sceneOff: { color: web.text3 },
})
