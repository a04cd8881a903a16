import { router } from 'expo-router'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { publicConfig } from '@/client/config'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon, type IconName } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KAvatar } from '@/design/kit/KAvatar'
import { KCard } from '@/design/kit/KCard'
import { linkProps } from '@/design/navigation/linkProps'
import { LoadingSpinner } from '@/design/pieces/LoadingSpinner'
import { Session } from '@/design/pieces/Session'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useAction } from '@/design/pieces/useAction'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { useSignOut } from '@/features/auth/useSignOut'
import { useAttendanceDue } from '@/features/engagement/useAttendance'
import { LanguageAccordion } from '@/features/support/LanguageAccordion'
import { phrase } from '@/rules/phrase'
import { accountMenuOrigin } from '@/frame/accountMenuOrigin'
import { ConsumerPage } from '@/frame/ConsumerPage'
import { useStackNavigator } from '@/frame/up/useStackNavigator'
import { AccountCoins } from '../AccountCoins'
import { useMyChannel } from '../MyChannelProvider'
import { ProfileSheet } from '../ProfileSheet'

const HELP_LABEL = {
  en: 'Help & support',
  ko: '도움말 및 지원',
  ja: 'ヘルプ',
  'zh-Hant': '說明與支援',
  'zh-Hans': '帮助与支持',
  pt: 'Ajuda e suporte',
  es: 'Ayuda y soporte',
}

/** The account menu, also for guests. */
export function MyScreen() {
  const { viewer } = useVorda()
  // The menu waits until the viewer's channel has loaded, because the channel's name adds a line.
  const requestsSettled = useRequestsSettled([useMyChannel()], viewer?.id)
  // Id of the viewer whose profile sheet is open. It no longer matches after a sign-out, so the sheet closes.
  const [editingViewerId, setEditingViewerId] = useState<string | null>(null)
  return (
    <ConsumerPage testID="my-screen">
      <View style={styles.page}>
        {!viewer && <GuestMenu />}
        {viewer && !requestsSettled && <LoadingSpinner />}
        {viewer && requestsSettled && (
          <ViewerMenu key={viewer.id} onEditProfile={() => setEditingViewerId(viewer.id)} />
        )}
      </View>
      <ProfileSheet
        visible={editingViewerId !== null && editingViewerId === viewer?.id}
        onClose={() => setEditingViewerId(null)}
      />
    </ConsumerPage>
  )
}

function ViewerMenu({ onEditProfile }: { onEditProfile: () => void }) {
  const { viewer, locale } = useVorda()
  const { commerce, creatorTools } = publicConfig.features
  const coinsDue = useAttendanceDue()
  const signOut = useSignOut()
  const getStack = useStackNavigator()
  const { busy, error, run } = useAction()
  const signOutToHome = () =>
    run(signOut, isSignedOut => {
      if (!isSignedOut) return // the viewer wants to keep unsaved input
      // Closes all pages of the former viewer and opens the home page. If a link opened the app, the home
      // page is not the lowest in the stack, so the pages above the lowest one are closed first.
      const isHomeLowest = getStack()?.state.routes[0]?.name.startsWith('(consumer)')
      if (!isHomeLowest && router.canDismiss()) router.dismissAll()
      router.dismissTo('/(consumer)')
    })
  return (
    <KCard>
      <ProfileHead onEdit={onEditProfile} />
      {creatorTools && (
        <MenuRow icon="user" label={message(locale, 'home.myChannel')} path="/account/channels" />
      )}
      {commerce && <AccountCoins key={viewer?.id} coinsDue={coinsDue} />}
      <RecruitRow />
      <LanguageAccordion />
      <View style={styles.line} />
      <MenuRow icon="gear" label={message(locale, 'settings.title')} path="/account" />
      <Pressable
        testID="my-sign-out"
        accessibilityRole="button"
        {...ariaState({ busy, disabled: busy })}
        disabled={busy}
        onPress={() => void signOutToHome()}
        style={[styles.row, busy && styles.busy]}
      >
        <Icon name="signout" size={20} color={web.text1} />
        <Text style={styles.label}>{message(locale, 'account.signOut')}</Text>
      </Pressable>
      {error && <ErrorText>{error}</ErrorText>}
    </KCard>
  )
}

/** The name and picture of the viewer or of their current channel. */
function ProfileHead({ onEdit }: { onEdit: () => void }) {
  const { viewer, locale } = useVorda()
  const { current, loading } = useMyChannel()
  // The channel that was loaded last. It stays visible while it reloads in another language. Undefined before
  // the first load.
  const [lastChannel, setLastChannel] = useState(loading ? undefined : current)
  if (!loading && lastChannel !== current) setLastChannel(current)
  const knownChannel = loading ? lastChannel : current
  const isChannelUnknown = knownChannel === undefined
  const channel = publicConfig.features.creatorTools ? knownChannel : null
  // True to reserve three lines (name, handle, e-mail) instead of the two that a viewer without a channel
  // needs. It never turns false again, so the menu below doesn't move if there turns out to be no channel.
  const [hasRoomForChannel, setHasRoomForChannel] = useState(loading)
  if (channel && !hasRoomForChannel) setHasRoomForChannel(true)
  const picture = channel ? channel.imageUrl : viewer?.profileImageUrl
  const name = channel?.name ?? viewer?.name ?? ''
  const textLines = useTitleLines(1)
  return (
    <Pressable
      testID="my-profile"
      accessibilityRole="button"
      accessibilityLabel={`${name}, ${message(locale, 'profile.editProfile')}`}
      {...ariaState({ disabled: loading })}
      disabled={loading}
      onPress={onEdit}
      style={styles.head}
    >
      <KAvatar
        size={40}
        // The avatar shows the first letter of the name, or a dot if the name is blank.
        name={isChannelUnknown ? ' ' : name || 'A'}
        imageUrl={picture}
        // "channel" takes the colour from the name, which is the viewer's own if there is no channel.
        tone={isChannelUnknown ? 'neutral' : 'channel'}
      />
      <View style={[styles.names, hasRoomForChannel && styles.roomForChannel]}>
        <View style={styles.nameLine}>
          <Text numberOfLines={textLines} style={styles.name}>
            {name}
          </Text>
          <Icon name="edit" size={16} color={web.text2} />
        </View>
        <Text numberOfLines={textLines} style={styles.quiet}>
          {channel ? `@${channel.handle}` : viewer?.email}
        </Text>
        {channel && (
          <Text numberOfLines={textLines} style={styles.quiet}>
            {viewer?.email}
          </Text>
        )}
      </View>
    </Pressable>
  )
}

function GuestMenu() {
  const { ready, locale } = useVorda()
  return (
    <>
      {/* `Session` shows a guest a card with the sign-in button. */}
      <Session returnTo={accountMenuOrigin()} />
      {ready && (
        <KCard>
          <MenuRow
            icon="bell"
            label={message(locale, 'notificationInbox.notifications')}
            path="/notifications"
          />
          <MenuRow icon="comment" label={phrase(HELP_LABEL, locale)} path="/support" />
          <RecruitRow />
          <LanguageAccordion />
        </KCard>
      )}
    </>
  )
}

/** Opens the website's page for new creators inside the app. */
function RecruitRow() {
  const { locale } = useVorda()
  const path = encodeURIComponent(`/${locale}/creators/partners/sns`)
  return (
    <MenuRow
      icon="user"
      label={message(locale, 'creatorAdvanced.recruit')}
      path={`/creator-tools?path=${path}`}
    />
  )
}

const MenuRow = ({ icon, label, path }: { icon: IconName; label: string; path: string }) => (
  <Pressable {...linkProps(path)} style={styles.row}>
    <Icon name={icon} size={20} color={web.text1} />
    <Text numberOfLines={useTitleLines(1)} style={styles.label}>
      {label}
    </Text>
  </Pressable>
)

const styles = StyleSheet.create({
  page: { gap: theme.space[16], paddingHorizontal: web.gutter, paddingTop: theme.space[8] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: theme.space[12] },
  busy: { opacity: 0.6 },
  label: { ...appText.body, flex: 1, color: web.text1 },
  line: { height: StyleSheet.hairlineWidth, marginVertical: theme.space[8], backgroundColor: web.line },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[12], paddingBottom: theme.space[12] },
  names: { flex: 1 },
  /** Room for three lines: name, handle and e-mail. Without a channel there is no handle. */
  roomForChannel: {
    minHeight: appText.titleSm.lineHeight + 2 * appText.label.lineHeight,
    justifyContent: 'center',
  },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: theme.space[6] },
  name: { ...appText.titleSm, flexShrink: 1, color: web.text1 },
  quiet: { ...appText.label, color: web.text2 },
})
