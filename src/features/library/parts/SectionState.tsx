import { router } from 'expo-router'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appText } from '@/design/appStyles'
import { Icon, type IconName } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { LoadState } from '@/design/pieces/LoadState'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { kit, theme, web } from '@/design/theme'
import { href as pageAt } from '@/platform/links'
import { isFullyLoaded, type PagedList } from './usePaged'

interface SectionStateProps {
  feed: PagedList<unknown>
  /** Shown when the section has no rows. */
  empty?: ReactNode
  moreLabel: string
}

/** Shown below the rows of a section: a loading state, an error, or the button for more rows. */
export function SectionState({ feed, empty, moreLabel }: SectionStateProps) {
  const { rows, loading, error, nextOffset, more } = feed
  const isEmpty = rows.length === 0
  const isComplete = isFullyLoaded(feed)
  if (isComplete && !isEmpty) return null
  return (
    <View style={[styles.state, !isEmpty && styles.below]}>
      <LoadState state={feed} skeleton={isEmpty ? <RowsSkeleton count={2} padded={false} /> : undefined} />
      {isComplete && isEmpty && empty}
      {nextOffset !== null && !error && (
        <KButton variant="primary" disabled={loading} onPress={more} layout={styles.more}>
          {moreLabel}
        </KButton>
      )}
    </View>
  )
}

interface LibraryEmptyProps {
  icon: IconName
  title: string
  children: string
  /** Path of the page that the button opens. The button is shown only if `action`, its label, is set too. */
  href?: string
  action?: string
}

export function LibraryEmpty({ icon, title, children, href, action }: LibraryEmptyProps) {
  return (
    <KCard outline>
      <View style={styles.empty}>
        <View aria-hidden style={styles.badge}>
          <Icon name={icon} size={22} color={web.text2} />
        </View>
        <View style={styles.words}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.text}>{children}</Text>
          {href && action && (
            <KButton
              size="s"
              accessibilityRole="link"
              onPress={() => router.navigate(pageAt(href))}
              layout={styles.action}
            >
              {action}
            </KButton>
          )}
        </View>
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  state: { gap: theme.space[16], paddingHorizontal: web.gutter },
  below: { marginTop: theme.space[12] },
  more: { alignSelf: 'center' },
  empty: { flexDirection: 'row', gap: theme.space[14] },
  badge: {
    width: 48,
    height: 48,
    borderRadius: kit.radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.glass,
  },
  words: { flex: 1, gap: theme.space[4] },
  title: { ...appText.titleSm, color: web.text1 },
  text: { ...appText.label, color: web.text2 },
  action: { alignSelf: 'flex-start', marginTop: theme.space[8] },
})
