import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { readPath } from '@/client/reads'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KAvatar } from '@/design/kit/KAvatar'
import { KChip } from '@/design/kit/KChip'
import { KChips } from '@/design/kit/KChips'
import { KIconButton } from '@/design/kit/KIconButton'
import { linkProps } from '@/design/navigation/linkProps'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { Session } from '@/design/pieces/Session'
import { Title } from '@/design/pieces/Title'
import { MEDIA_ROW, MediaRow } from '@/design/rows/MediaRow'
import { Screen } from '@/design/screen/Screen'
import { useOnFocus } from '@/design/screen/useOnFocus'
import { useRowsOnScroll } from '@/design/screen/useRowsOnScroll'
import { kit, theme, web } from '@/design/theme'
import { useNow } from '@/design/useNow'
import { postTime } from '@/features/channels/postTime'
import { notificationRows, type InboxTab, type NotificationRow } from '@/rules/engagement/notificationRows'

/** The viewer's notifications, in several tabs. */
export const NotificationInboxScreen = () => (
  <Screen testID="notification-inbox">
    <Session>
      <Inbox />
    </Session>
  </Screen>
)

const TABS = [
  {
    tab: 'new',
    label: 'notificationInbox.newReleases',
    art: 'episodes',
    empty: 'notificationInbox.noNewEpisodesOrPosts',
  },
  { tab: 'comments', label: 'comments.title', art: 'comments', empty: 'notificationInbox.noCommentsYet' },
  { tab: 'news', label: 'notificationInbox.news', art: 'comments', empty: 'notificationInbox.noNewsYet' },
  {
    tab: 'channel',
    label: 'notifications.channel',
    art: 'episodes',
    empty: 'notifications.noChannelNoticesYet',
  },
] as const

function Inbox() {
  const { locale } = useVorda()
  const inbox = useRead<'notifications'>(readPath.notifications(locale))
  const [chosenTab, setChosenTab] = useState<InboxTab>('new')
  const now = new Date(useNow())
  useOnFocus(() => void inbox.reload())
  const lists = inbox.data && notificationRows(inbox.data, locale)
  const { art, empty } = TABS.find(({ tab }) => tab === chosenTab) ?? TABS[0]
  const rows = lists?.[chosenTab] ?? []
  return (
    <>
      <View style={styles.head}>
        <View style={styles.title}>
          <Title>{message(locale, 'notificationInbox.notifications')}</Title>
        </View>
        <KIconButton
          size="s"
          {...linkProps('/notifications')}
          testID="notification-settings"
          label={message(locale, 'notificationInbox.notificationSettings')}
        >
          <Icon name="gear" size={kit.ibtnIcon} color={web.text1} />
        </KIconButton>
      </View>
      <LoadState state={inbox} />
      {lists && (
        <>
          <KChips accessibilityRole="tablist">
            {/* Only viewers with a channel have the tab `channel`. */}
            {TABS.filter(({ tab }) => lists[tab]).map(({ tab, label }) => (
              <KChip
                key={tab}
                testID={`inbox-${tab}`}
                selected={tab === chosenTab}
                onPress={() => setChosenTab(tab)}
              >
                {message(locale, label)}
              </KChip>
            ))}
          </KChips>
          {rows.length ? (
            // The key starts each tab with its first rows.
            <Rows key={chosenTab} rows={rows} now={now} />
          ) : (
            <EmptyShowcase compact art={art} title={message(locale, empty)} />
          )}
        </>
      )}
    </>
  )
}

function Rows({ rows, now }: { rows: readonly NotificationRow[]; now: Date }) {
  const shownRows = useRowsOnScroll(rows)
  return (
    <View>
      {shownRows.map(row => (
        <Row key={`${row.path} ${row.id}`} row={row} now={now} />
      ))}
    </View>
  )
}

function Row({ row, now }: { row: NotificationRow; now: Date }) {
  const { locale } = useVorda()
  const { lead, name, text, quote, at, thumbnailUrl, path } = row
  return (
    <MediaRow
      lead={
        lead.kind === 'avatar' ? (
          <KAvatar size={40} tone="channel" name={lead.name} imageUrl={lead.imageUrl} />
        ) : (
          <View style={styles.mark}>
            <Icon name={lead.icon} size={20} color={web.text1} />
          </View>
        )
      }
      title={
        <>
          <Text style={styles.name}>{name}</Text>
          {text}
        </>
      }
      meta={[quote, postTime(at, locale, now)]}
      thumb={thumbnailUrl ? { ratio: 'wide', image: thumbnailUrl } : undefined}
      layout={styles.row}
      {...linkProps(path)}
    />
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  title: { flex: 1 },
  /** Cancels the row's padding, so that its picture aligns with the rest of the page. */
  row: { marginHorizontal: -MEDIA_ROW.pad },
  name: { color: web.text1, fontWeight: '700' },
  mark: {
    width: 40,
    height: 40,
    borderRadius: appRadius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: web.surface2,
  },
})
