import { usePathname } from 'expo-router'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appSpace, appText } from '@/design/appStyles'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'
import { goTo } from '@/design/navigation/goTo'
import { DotSeparatedRow } from '@/design/pieces/DotSeparatedRow'
import { theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { ChannelMark } from '@/features/catalog/ChannelMark'
import { StudioButton } from '@/features/creator/StudioButton'
import { useStudioText } from '@/features/creator/useStudioText'
import { controlId } from '@/rules/controlId'
import { channelRoleLabel } from '@/rules/studio/channelRoleLabel'
import { studioTabOf, STUDIO_TABS, type StudioTab } from '@/rules/studio/studioTabs'
import { STUDIO_SHELL_WORDS } from './parts/studioShellWords'
import { useStudio } from './useStudio'

/** The header of a channel's studio, with tabs for its pages. */
export function StudioLinks() {
  const { channel } = useStudio()
  const { locale } = useVorda()
  const say = useStudioText(STUDIO_SHELL_WORDS)
  const { fontScale } = useWindowDimensions()
  const lines = useLargeText() ? 2 : 1
  const { id, name, handle, imageUrl, role } = channel
  const basePath = `/creator-center/${id}`
  const selectedTab = studioTabOf(basePath, usePathname())
  const toolsPath = `/${locale}${basePath}`

  const renderTab = ({ name: key, suffix }: StudioTab) => {
    const label = say(key)
    return (
      <KTab
        key={key}
        testID={`button-${controlId(label)}`}
        selected={key === selectedTab}
        onPress={() => key !== selectedTab && goTo(basePath + suffix)}
      >
        {label}
      </KTab>
    )
  }

  return (
    <View style={styles.head}>
      <View style={styles.channel}>
        <View style={[styles.identity, { flexBasis: 180 * fontScale }]}>
          <ChannelMark name={name} imageUrl={imageUrl} size={48} />
          <View style={styles.names}>
            <Text numberOfLines={lines} style={styles.name}>
              {name}
            </Text>
            <DotSeparatedRow look={styles.role}>
              {`@${handle}`}
              {channelRoleLabel(role, locale)}
            </DotSeparatedRow>
          </View>
        </View>
        <StudioButton variant="quiet" layout={styles.level} onPress={() => goTo('/account/switch-channel')}>
          {say('switchChannel')}
        </StudioButton>
      </View>
      <StudioButton
        variant="primary"
        testID="button-open-advanced-tools"
        onPress={() => goTo(`/creator-tools?path=${encodeURIComponent(toolsPath)}`)}
      >
        {message(locale, 'creatorAdvanced.open')}
      </StudioButton>
      <KTabs>{STUDIO_TABS.map(renderTab)}</KTabs>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: appSpace.row },
  channel: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: theme.space[8] },
  /**
   * `StudioLinks` adds a `flexBasis` that grows with the text size. With large text, the button beside this
   * element therefore moves to the next line.
   */
  identity: {
    flexGrow: 1,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[8],
  },
  names: { flex: 1, gap: theme.space[2] },
  level: { alignSelf: 'center' },
  name: { ...appText.titleSm, color: web.text1 },
  role: { ...appText.label, color: web.text2 },
})
