import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAsk } from '@/client/useAsk'
import { replaceCachedData } from '@/client/load/replaceCachedData'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KIconButton } from '@/design/kit/KIconButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { Copy } from '@/design/pieces/Copy'
import { LoadState } from '@/design/pieces/LoadState'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useWrite } from '@/design/pieces/useWrite'
import { ChoiceAccordion } from '@/design/rows/ChoiceAccordion'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { kit, theme, web } from '@/design/theme'
import { channelWords } from '@/rules/channels/channelWords'
import { phrase } from '@/rules/phrase'

/**
 * The button that opens the channel's notification settings. Shown only to viewers who follow the channel.
 */
export function ChannelNotificationBell({ id, followed }: { id: string; followed: boolean }) {
  const { viewer, locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const [open, setOpen] = useState(false)
  if (!viewer || !followed) return null
  const close = () => setOpen(false)
  const label = phrase(channelWords.notifications, locale)
  const closeLabel = message(locale, 'common.close')
  return (
    <>
      <KIconButton
        variant="glass"
        testID="channel-notification-bell"
        label={label}
        accessibilityState={{ expanded: open }}
        onPress={() => setOpen(true)}
      >
        <Icon name="bell" size={kit.ibtnIcon} color={web.text1} />
      </KIconButton>
      <BottomSheet
        testID="channel-notification-sheet"
        visible={open}
        onClose={close}
        closeLabel={closeLabel}
        style={{ maxHeight: '90%', paddingHorizontal: web.gutter }}
      >
        <SheetHeader title={label} closeLabel={closeLabel} onClose={close} />
        <SheetScrollView
          style={styles.list}
          contentContainerStyle={[styles.page, { paddingBottom: bottom + theme.space[24] }]}
        >
          {open && <ChannelNotifications id={id} label={label} />}
        </SheetScrollView>
      </BottomSheet>
    </>
  )
}

interface ChannelNotificationsProps {
  id: string
  label: string
}

function ChannelNotifications({ id, label }: ChannelNotificationsProps) {
  const { locale } = useVorda()
  const ask = useAsk()
  const [isOpen, setIsOpen] = useState(true)
  const path = `/api/me/follows/${encodeURIComponent(id)}/notifications` as const
  const read = useRead<'followNotificationPreferences'>(path)
  const write = useWrite((level: 'NEW_EPISODES' | 'OFF') =>
    ask<'updateFollowNotificationPreferences'>(path, {
      method: 'PATCH',
      body: { level },
      ifLost: 'sendAgain',
    }),
  )
  async function choose(level: 'NEW_EPISODES' | 'OFF') {
    const response = await write.run(level)
    if (response) replaceCachedData<'followNotificationPreferences'>(path, response)
    else setIsOpen(true) // the press has closed the choices, so they open again for a retry
  }

  const choices = [
    { value: 'NEW_EPISODES', label: message(locale, 'channelFollow.on'), disabled: write.busy },
    { value: 'OFF', label: phrase(channelWords.notificationsOff, locale), disabled: write.busy },
  ] as const
  // The service also has the level ALL, which is shown as NEW_EPISODES.
  const selected = read.data && choices[read.data.level === 'OFF' ? 1 : 0]
  return (
    <View testID="channel-notifications" style={styles.content}>
      <LoadState state={read} />
      {selected && (
        <ChoiceAccordion
          testID="channel-notification-level"
          label={label}
          value={selected.value}
          valueLabel={selected.label}
          choices={choices}
          open={isOpen}
          onOpen={setIsOpen}
          onChange={level => void choose(level)}
        />
      )}
      <Copy muted>{message(locale, 'channelFollow.newEpisodesAndPostsFrom')}</Copy>
      <KLinkButton href="/notifications">
        {message(locale, 'notificationInbox.notificationSettings')}
      </KLinkButton>
      {write.error && <ErrorText testID="channel-notification-error">{write.error}</ErrorText>}
    </View>
  )
}

const styles = StyleSheet.create({
  /**
   * Extends the scroll view to the edges of the sheet. Otherwise it would cut off the background of an open
   * choice, which is wider than the text.
   */
  list: { marginHorizontal: -web.gutter },
  page: { paddingHorizontal: web.gutter },
  content: { gap: theme.space[16], paddingTop: theme.space[16] },
})
