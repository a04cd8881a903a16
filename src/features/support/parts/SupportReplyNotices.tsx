import { useFocusEffect } from 'expo-router'
import { useCallback } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { focusReadDue } from '@/client/load/focusReadDue'
import { loadClient } from '@/client/load/loadClient'
import { readPath } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { LoadState } from '@/design/pieces/LoadState'
import { Bone } from '@/design/skeleton/Bone'
import { PagePart } from '@/design/skeleton/PagePart'
import { SkeletonWhen } from '@/design/skeleton/SkeletonWhen'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { supportThreadPath } from '@/rules/support/supportReplies'
import { Heading, Paragraph } from './SupportPieces'

interface SupportReplyNoticesProps {
  /** Ids of the replies that the viewer has read, or null until they are loaded. */
  seenIds: readonly string[] | null
}

/** Lists the latest replies from support, and marks the unread ones. */
export function SupportReplyNotices({ seenIds }: SupportReplyNoticesProps) {
  const { viewer, locale } = useVorda()
  const lines = useLargeText() ? 2 : 1
  const viewerId = viewer?.id ?? null
  const path = readPath.notifications(locale)
  const notifications = useRead<'notifications'>(path)
  const isUnread = (id: string) => seenIds?.includes(id) === false
  const { reload } = notifications
  useFocusEffect(
    useCallback(() => {
      if (viewerId && focusReadDue(loadClient, path, viewerId, locale)) void reload()
    }, [viewerId, path, locale, reload]),
  )
  const replies = notifications.data ? (notifications.data.support ?? []) : null
  const unreadCount = replies?.filter(({ id }) => isUnread(id)).length ?? 0
  return (
    <View testID="support-reply-notices" style={styles.column}>
      <Heading>
        {message(locale, 'support.repliesHeading') + (unreadCount ? ` (${unreadCount})` : '')}
      </Heading>
      <PagePart
        ready={replies !== null || !notifications.loading}
        skeleton={
          <SkeletonWhen when>
            <Bone w="70%" h={appText.label.lineHeight} />
          </SkeletonWhen>
        }
      >
        <LoadState state={notifications} skeleton={null} />
        {replies && replies.length > 0 && (
          <View style={styles.list}>
            {replies.map(({ id, caseId, subject }, index) => (
              <Pressable
                key={id}
                testID={`support-reply-${id}`}
                accessibilityRole="link"
                onPress={() => goTo(supportThreadPath(caseId))}
                style={({ pressed }) => [styles.row, index > 0 && styles.next, pressed && styles.pressed]}
              >
                <View style={styles.words}>
                  {isUnread(id) && (
                    <Text style={styles.unread}>{message(locale, 'support.unreadReply')}</Text>
                  )}
                  <Text numberOfLines={lines} style={styles.subject}>
                    {subject}
                  </Text>
                  <Paragraph muted>{message(locale, 'support.teamReplied')}</Paragraph>
                </View>
                <Icon name="chevron" size={16} color={web.text2} />
              </Pressable>
            ))}
          </View>
        )}
        {replies?.length === 0 && <Paragraph muted>{message(locale, 'support.noRecentReplies')}</Paragraph>}
      </PagePart>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: theme.space[8] },
  list: { borderRadius: appRadius.card, overflow: 'hidden', backgroundColor: web.surface1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    paddingVertical: theme.space[10],
    paddingHorizontal: theme.space[16],
  },
  next: { borderTopWidth: appLine.width, borderTopColor: appLine.color },
  pressed: { backgroundColor: web.surface2 },
  words: { flex: 1, gap: theme.space[2] },
  unread: { ...appText.captionBold, color: web.brandText },
  subject: { ...appText.titleSm, color: web.text1 },
})
