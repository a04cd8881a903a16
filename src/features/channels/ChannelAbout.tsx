import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useVorda } from '@/client/useVorda'
import type { CreatorDetail } from '@/contract/catalog'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KTextButton } from '@/design/kit/KTextButton'
import { textButtonIcon } from '@/design/kit/textButtonLook'
import { BottomSheet } from '@/design/sheet/BottomSheet'
import { SheetHeader } from '@/design/sheet/SheetHeader'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { kit, theme, web } from '@/design/theme'
import { channelCountLabels } from '@/rules/channels/channelCountLabels'
import { channelLinks, type ChannelLink } from '@/rules/channels/channelLinks'
import { channelWords } from '@/rules/channels/channelWords'
import { phrase } from '@/rules/phrase'
import { ChannelLinkIcon } from './ChannelLinkIcon'
import { LinkMark, openLink } from './ChannelLinkRow'

/** The button that opens `ChannelAbout`, a sheet with the channel's description, links and statistics. */
export function ChannelBio({ channel }: { channel: CreatorDetail }) {
  const { locale } = useVorda()
  const [open, setOpen] = useState(false)
  const title = phrase(channelWords.info, locale)
  const more = message(locale, 'work.synopsisMore')
  return (
    <>
      <KTextButton accessibilityLabel={`${title} ${more}`} onPress={() => setOpen(true)}>
        {more}
        <Icon name="chevron" {...textButtonIcon()} />
      </KTextButton>
      <ChannelAbout channel={channel} title={title} open={open} onClose={() => setOpen(false)} />
    </>
  )
}

interface ChannelAboutProps {
  channel: CreatorDetail
  title: string
  open?: boolean
  onClose: () => void
}

export function ChannelAbout({ channel, title, open = true, onClose }: ChannelAboutProps) {
  const { locale } = useVorda()
  const { bottom } = useSafeAreaInsets()
  const { bio, links, youtubeUrl } = channel
  const closeLabel = message(locale, 'common.close')
  return (
    <BottomSheet
      testID="channel-about"
      visible={open}
      onClose={onClose}
      closeLabel={closeLabel}
      style={{ maxHeight: '85%', paddingHorizontal: web.gutter }}
    >
      <SheetHeader title={title} closeLabel={closeLabel} onClose={onClose} />
      <SheetScrollView contentContainerStyle={[styles.body, { paddingBottom: bottom + theme.space[24] }]}>
        {!!bio && (
          <View style={styles.section}>
            <Heading>{message(locale, 'channel.aboutHeading')}</Heading>
            <Text style={styles.bio}>{bio}</Text>
          </View>
        )}
        <AboutLinks links={youtubeUrl ? [...links, { label: 'YouTube', url: youtubeUrl }] : links} />
        <View style={styles.section}>
          <Heading>{message(locale, 'channel.statsHeading')}</Heading>
          <View style={styles.counts}>
            {channelCountLabels(channel, locale).map(countLabel => (
              <Text key={countLabel} style={styles.bio}>
                {countLabel}
              </Text>
            ))}
          </View>
        </View>
      </SheetScrollView>
    </BottomSheet>
  )
}

const Heading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {children}
  </Text>
)

export function AboutLinks({ links }: { links: readonly ChannelLink[] }) {
  const { locale } = useVorda()
  const items = channelLinks(links)
  if (items.length === 0) return null
  const heading = message(locale, 'channelBrand.links')
  return (
    <View accessibilityLabel={heading} style={styles.section}>
      <Heading>{heading}</Heading>
      {items.map(({ url, platform, name, address }) => (
        <Pressable
          key={url}
          accessibilityRole="link"
          accessibilityLabel={name}
          onPress={() => openLink(url)}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <View style={styles.mark}>
            {platform ? <ChannelLinkIcon platform={platform} scale={0.8} /> : <LinkMark size={18} />}
          </View>
          <View style={styles.words}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <Text numberOfLines={1} style={styles.address}>
              {address}
            </Text>
          </View>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  body: { gap: theme.space[24], paddingTop: theme.space[16] },
  section: { gap: theme.space[8] },
  heading: { ...appText.titleSm, color: web.text1 },
  bio: { ...appText.body, color: web.text2 },
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: theme.space[16], rowGap: theme.space[4] },
  link: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: theme.space[12] },
  pressed: { opacity: 0.6 },
  mark: {
    width: kit.ibtn,
    height: kit.ibtn,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: kit.tonalBg,
  },
  words: { flex: 1 },
  name: { ...appText.labelMedium, color: web.text1 },
  address: { ...appText.caption, color: web.text3 },
})
