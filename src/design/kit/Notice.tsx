import { Children, isValidElement, type ReactNode } from 'react'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'
import { appRadius } from '../appStyles'
import { Icon } from '../icons/Icon'
import { LiveRegion } from '../pieces/LiveText'
import { kit, theme, web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { KButton } from './KButton'
import { KIconButton } from './KIconButton'
import { isTextNode, textContent } from './wrapStrings'

export const noticeText = StyleSheet.create({
  body: { color: web.text1, fontSize: 16, lineHeight: 24, fontWeight: '400' },
  title: { color: web.text1, fontSize: 16, lineHeight: 24, fontWeight: '700' },
  quiet: { color: web.text2, fontSize: 14, lineHeight: 21, fontWeight: '400' },
  link: { color: web.text1, textDecorationLine: 'underline' },
})

interface NoticeProps {
  kind?: 'info' | 'error'
  /** True when the notice is on the page from the start. Screen readers then don't announce it. */
  standing?: boolean
  children?: ReactNode
  title?: ReactNode
  mark?: ReactNode
  onRetry?: () => void
  retryLabel?: string
  retrying?: boolean
  /** Shown before the retry button. */
  action?: ReactNode
  onClose?: () => void
  closeLabel?: string
  testID?: string
  retryTestID?: string
}

/** Explains something or reports a failure within the page. */
export function Notice({
  kind = 'info',
  standing = false,
  children,
  title,
  mark,
  onRetry,
  retryLabel,
  retrying = false,
  action,
  onClose,
  closeLabel,
  testID,
  retryTestID = 'retry',
}: NoticeProps) {
  const { locale } = useVorda()
  const { fontScale } = useWindowDimensions()
  const text = (key: PlainMessageKey) => message(locale, key)
  const isError = kind === 'error'
  // A notice that is on the page from the start is a `state`, which is announced only when it changes.
  const infoKind = standing ? 'state' : 'news'
  const shownMark = mark ?? (isError && <Icon name="info" size={kit.ibtnSIcon} color={web.brandText} />)
  // With a close button, the text takes the full width, so that the other buttons are below it.
  const textWidth = onClose ? '100%' : MIN_TEXT_WIDTH * Math.max(1, fontScale)
  return (
    <LiveRegion
      testID={testID}
      kind={isError ? 'alert' : infoKind}
      words={textContent([title, children])}
      style={[styles.box, isError && styles.error]}
    >
      <View style={[styles.body, { flexBasis: textWidth }]}>
        {!!shownMark && <View style={styles.mark}>{shownMark}</View>}
        <View style={styles.words}>
          {typeof title === 'string' ? <Text style={noticeText.title}>{title}</Text> : title}
          {renderMessage(children)}
        </View>
        {onClose && (
          <KIconButton
            size="s"
            // Despite its key, the text fits every notice: "Close this message".
            label={closeLabel ?? text('subtitleEditor.dismiss')}
            onPress={onClose}
            layout={styles.close}
          >
            <Icon name="close" size={kit.ibtnSIcon} color={web.text1} />
          </KIconButton>
        )}
      </View>
      {!!(action || onRetry) && (
        <View style={styles.actions}>
          {action}
          {onRetry && (
            <KButton
              size="s"
              testID={retryTestID}
              disabled={retrying}
              accessibilityState={{ disabled: retrying, busy: retrying }}
              onPress={onRetry}
            >
              {retryLabel ?? text('common.retry')}
            </KButton>
          )}
        </View>
      )}
    </LiveRegion>
  )
}

const isInline = (piece: ReactNode) => isTextNode(piece) || (isValidElement(piece) && piece.type === Text)

/** Renders text and links as one paragraph. With any other element, each child gets a line of its own. */
function renderMessage(children: ReactNode): ReactNode {
  const pieces = Children.toArray(children).filter(piece => piece !== '')
  if (!pieces.length) return null
  if (pieces.every(isInline)) return <Text style={noticeText.body}>{children}</Text>
  return Children.map(pieces, piece =>
    isTextNode(piece) ? <Text style={noticeText.body}>{piece}</Text> : piece,
  )
}

/** Minimum width of the text beside the actions. If there is less room, the actions move below the text. */
const MIN_TEXT_WIDTH = 224

/** Subtracted from an error's padding, so that its border does not make it larger. */
const border = theme.borderWidth[1]

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: theme.space[8],
    columnGap: theme.space[12],
    paddingVertical: theme.space[12],
    paddingHorizontal: theme.space[16],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  error: {
    paddingVertical: theme.space[12] - border,
    paddingHorizontal: theme.space[16] - border,
    borderWidth: border,
    borderColor: vordaTheme.color.stroke['critical-weak'],
  },
  body: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    flexGrow: 1,
    maxWidth: '100%',
    gap: theme.space[10],
  },
  mark: { marginTop: (14 * 1.5 - kit.ibtnSIcon) / 2 },
  words: { flex: 1, gap: theme.space[4] },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    flexShrink: 0,
    gap: theme.space[8],
    marginLeft: 'auto',
  },
  close: { marginVertical: -theme.space[6], marginLeft: theme.space[2], marginRight: -theme.space[8] },
})
