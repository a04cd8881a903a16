import { router } from 'expo-router'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KLinkButton } from '@/design/kit/KLinkButton'
import { Bone } from '@/design/skeleton/Bone'
import { theme, web } from '@/design/theme'
import { BannerGlow } from './BannerGlow'

const PERKS = [
  { icon: 'play', title: 'myChannel.perkPublish', text: 'myChannel.perkPublishText', filled: true },
  { icon: 'shorts', title: 'myChannel.perkShorts', text: 'myChannel.perkShortsText', filled: true },
  { icon: 'heart', title: 'myChannel.perkSubscribers', text: 'myChannel.perkSubscribersText', filled: false },
] as const

const noBreakBeforeNumbers = (text: string) => text.replaceAll(/ (?=\d)/g, '\u00a0')

/** Invites a viewer without a channel to create one. */
export function NoChannel() {
  const { locale } = useVorda()
  return (
    <View testID="my-channel-start" style={styles.page}>
      <Preview />
      <View style={styles.lead}>
        <Text style={styles.eyebrow}>{message(locale, 'home.myChannel')}</Text>
        <Text accessibilityRole="header" style={styles.title}>
          {message(locale, 'myChannel.startTitle')}
        </Text>
        <Text style={styles.text}>{message(locale, 'myChannel.startLead')}</Text>
      </View>
      <View style={styles.perks}>
        {PERKS.map(({ icon, title, text, filled }) => (
          <View key={icon} style={styles.perk}>
            <View style={styles.mark}>
              <Icon name={icon} size={20} color={web.text1} filled={filled} />
            </View>
            <View style={styles.words}>
              <Text style={styles.perkTitle}>{message(locale, title)}</Text>
              <Text style={styles.perkText}>{noBreakBeforeNumbers(message(locale, text))}</Text>
            </View>
          </View>
        ))}
      </View>
      <View style={styles.buttons}>
        <KLinkButton size="l" variant="primary" testID="my-channel-start-create" href="/account/new-channel">
          {message(locale, 'channelForm.createChannel')}
        </KLinkButton>
        <KButton size="l" onPress={() => router.navigate('/(consumer)')}>
          {message(locale, 'channelAccounts.keepExploring')}
        </KButton>
      </View>
    </View>
  )
}

/** A drawing of an empty channel page. */
const Preview = () => (
  <View aria-hidden style={styles.card}>
    <View style={styles.banner}>
      <BannerGlow />
    </View>
    <View style={styles.identity}>
      <View style={styles.avatar}>
        <Icon name="plus" size={20} color={web.text2} />
      </View>
      <View style={styles.bars}>
        <Bone w="60%" h={12} />
        <Bone w="38%" h={10} />
      </View>
    </View>
  </View>
)

const styles = StyleSheet.create({
  /** The gap is small, so that the first button is above the tab bar on small phones. */
  page: { gap: theme.space[16] },
  card: { height: 140, overflow: 'hidden', borderRadius: appRadius.card, backgroundColor: web.surface1 },
  banner: { height: 64, backgroundColor: web.surface2 },
  identity: { flex: 1, flexDirection: 'row', gap: theme.space[12], paddingHorizontal: theme.space[16] },
  avatar: {
    width: 56,
    height: 56,
    marginTop: -theme.space[20],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: theme.borderWidth[2],
    borderColor: web.surface1,
    backgroundColor: web.surface2,
  },
  bars: { flex: 1, gap: theme.space[8], paddingTop: theme.space[16] },
  lead: { alignItems: 'center', gap: theme.space[8] },
  eyebrow: { ...appText.labelMedium, color: web.brandText },
  title: { ...appText.display, color: web.text1, textAlign: 'center' },
  text: { ...appText.body, color: web.text2, textAlign: 'center' },
  perks: { gap: theme.space[12] },
  perk: { flexDirection: 'row', alignItems: 'center', gap: theme.space[14] },
  mark: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface1,
  },
  words: { flex: 1, gap: theme.space[2] },
  perkTitle: { ...appText.titleSm, color: web.text1 },
  perkText: { ...appText.label, color: web.text2 },
  buttons: { gap: theme.space[10] },
})
