import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { ChannelRole } from '@/contract/channels'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KCard } from '@/design/kit/KCard'
import { LoadState } from '@/design/pieces/LoadState'
import { theme, web } from '@/design/theme'
import { canManageChannel } from '@/rules/channels/canManageChannel'
import { useConfirmedModeration } from './parts/moderation/useConfirmedModeration'

interface ChannelCommentBlocksProps {
  channelId: string
  role: ChannelRole | null | undefined
}

/** The users who may not comment in a channel, shown only to its owner. */
export function ChannelCommentBlocks({ channelId, role }: ChannelCommentBlocksProps) {
  const { viewer } = useVorda()
  if (!viewer?.emailVerified || !canManageChannel(role, 'MODERATE')) return null
  return <BlockedUsers key={`${viewer.id}:${channelId}`} channelId={channelId} />
}

function BlockedUsers({ channelId }: { channelId: string }) {
  const { locale } = useVorda()
  // Gets the focus after a user was unblocked, because that user's button then disappears.
  const headingRef = useRef<View>(null)
  const { busy, choose, label, panel } = useConfirmedModeration(() => headingRef.current)
  // Offsets of all pages up to the current one, for the "Previous" button.
  const [offsets, setOffsets] = useState<readonly number[]>([0])
  const offset = offsets.at(-1) ?? 0
  const page = useRead<'channelCommentBlocks'>(
    `/api/beta/channels/${encodeURIComponent(channelId)}/comment-blocks?offset=${offset}&limit=20`,
  )
  const nextOffset = page.data?.nextOffset ?? null
  function showNextPage() {
    // An offset that doesn't grow would show users again that were already listed.
    if (nextOffset === null || nextOffset <= offset) return
    // Ignores a second press that comes before the next page is rendered.
    setOffsets(before => (before.at(-1) === offset ? [...before, nextOffset] : before))
  }
  return (
    <View style={styles.list}>
      <View ref={headingRef} accessible accessibilityRole="header" tabIndex={-1}>
        <Text style={styles.title}>{message(locale, 'creatorModeration.blockedUsers')}</Text>
      </View>
      <LoadState state={page} />
      {/* The confirmation dialog. The list is loaded again after a user was unblocked. */}
      {panel(() => void page.reload())}
      {page.data?.items.length === 0 && (
        <Text style={styles.none}>{message(locale, 'creatorModeration.none')}</Text>
      )}
      {page.data?.items.map(user => (
        <BlockedUser
          key={user.id}
          user={user}
          label={label('unblock')}
          busy={busy}
          onChoose={() => choose({ intent: 'unblock', channelId, userId: user.id })}
        />
      ))}
      <View style={styles.pages}>
        <KButton
          size="l"
          variant="tonal"
          disabled={offset === 0 || page.loading}
          onPress={() => setOffsets(before => (before.length > 1 ? before.slice(0, -1) : before))}
        >
          {message(locale, 'rail.previous')}
        </KButton>
        <KButton
          size="l"
          variant="tonal"
          disabled={nextOffset === null || page.loading}
          onPress={showNextPage}
        >
          {message(locale, 'rail.next')}
        </KButton>
      </View>
    </View>
  )
}

interface BlockedUserProps {
  user: { id: string; name: string }
  label: string
  busy: boolean
  onChoose: () => void
}

function BlockedUser({ user, label, busy, onChoose }: BlockedUserProps) {
  return (
    <KCard>
      <View style={styles.user}>
        <Text style={styles.name}>{user.name}</Text>
        <KButton size="l" variant="tonal" disabled={busy} onPress={onChoose}>
          {label}
        </KButton>
      </View>
    </KCard>
  )
}

const styles = StyleSheet.create({
  list: { gap: theme.space[12] },
  title: { ...appText.title, color: web.text1 },
  none: { ...appText.body, color: web.text2 },
  user: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  name: { ...appText.body, flex: 1, color: web.text1 },
  pages: { flexDirection: 'row', gap: theme.space[8] },
})
