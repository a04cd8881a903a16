import { createContext, use, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { noBreakHyphens } from '@/copy/format'
import { appRadius, appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { textContent } from '@/design/kit/wrapStrings'
import { LiveRegion } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'

/** True inside a `StateCard`, where buttons are smaller. */
const InCard = createContext(false)

interface StateCardProps {
  title: string
  body?: string
  tone?: 'neutral' | 'alert'
  /**
   * True if screen readers read the card aloud when it appears. By default, they do so only for the tone
   * `alert`.
   */
  announce?: boolean
  testID?: string
  /** Buttons and links below the text. */
  children?: ReactNode
}

/** A card with a message, for example that the balance could not be loaded. */
export function StateCard({ title, body, tone = 'neutral', announce, testID, children }: StateCardProps) {
  const isAnnounced = announce ?? tone === 'alert'
  return (
    <LiveRegion
      testID={testID}
      kind={isAnnounced ? 'alert' : 'state'}
      words={isAnnounced ? textContent([title, body]) : ''}
      style={[styles.card, tone === 'alert' && styles.alert]}
    >
      <Text style={styles.title}>{noBreakHyphens(title)}</Text>
      {!!body && <Text style={styles.body}>{body}</Text>}
      {!!children && (
        <InCard value>
          <View style={styles.actions}>{children}</View>
        </InCard>
      )}
    </LiveRegion>
  )
}

interface CardButtonProps {
  children: string
  onPress: () => void
  testID?: string
  primary?: boolean
  busy?: boolean
  disabled?: boolean
}

export function CardButton({
  children,
  onPress,
  testID,
  primary = false,
  busy = false,
  disabled = false,
}: CardButtonProps) {
  const inCard = use(InCard)
  return (
    <KButton
      testID={testID}
      size={inCard ? 'm' : 'l'}
      variant={primary ? 'brand' : 'tonal'}
      loading={busy}
      // A busy button ignores presses anyway. Disabling it would also dim its spinner.
      disabled={disabled && !busy}
      onPress={onPress}
    >
      {children}
    </KButton>
  )
}

export const CardLink = ({
  children,
  onPress,
  testID,
}: Pick<CardButtonProps, 'children' | 'onPress' | 'testID'>) => (
  <KTextButton underline testID={testID} onPress={onPress} layout={styles.link}>
    {children}
  </KTextButton>
)

const styles = StyleSheet.create({
  card: {
    gap: theme.space[8],
    padding: theme.space[16],
    borderRadius: appRadius.card,
    borderWidth: theme.borderWidth[1],
    borderColor: web.line,
    backgroundColor: web.surface1,
  },
  alert: { borderColor: web.brandLine, backgroundColor: web.brandSurface },
  title: { ...appText.title, color: web.text1 },
  body: { ...appText.label, color: web.text2 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: theme.space[8],
    marginTop: theme.space[8],
  },
  link: { alignSelf: 'center' },
})
