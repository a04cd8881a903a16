import { StyleSheet, Text, View } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { appRadius, appText } from '@/design/appStyles'
import { useImageFailure } from '@/design/artwork/useImageFailure'
import { theme, web } from '@/design/theme'
import { PictureView } from '@/platform/picture'
import type { Phrase } from '@/rules/phrase'
import { StudioText } from '../StudioText'
import { useStudioText } from '../useStudioText'

const AVATAR_SIZE = 72

interface ChannelPreviewProps {
  name: string
  avatarUrl: string | null
  bannerUrl: string | null
}

/** Shows how the selected pictures will look at the top of the channel's page. */
export function ChannelPreview({ name, avatarUrl, bannerUrl }: ChannelPreviewProps) {
  const say = useStudioText(WORDS)
  // The second argument of `useMediaSource` is null, because only videos have a kind.
  const avatar = useMediaSource(avatarUrl, null, 'image')
  const [hasAvatarFailed, reportAvatarFailure] = useImageFailure(avatarUrl)
  const banner = useMediaSource(bannerUrl, null, 'image')
  const [firstLetter = ''] = name
  return (
    <View accessibilityLabel={say('label')} style={styles.preview}>
      <View style={styles.banner}>
        {banner ? (
          <PictureView sources={imageSources(banner)} style={StyleSheet.absoluteFill} />
        ) : (
          <StudioText muted>{say('noBanner')}</StudioText>
        )}
      </View>
      <View style={styles.avatar}>
        {avatar && !hasAvatarFailed ? (
          <PictureView
            sources={imageSources(avatar)}
            style={StyleSheet.absoluteFill}
            onError={reportAvatarFailure}
          />
        ) : (
          <Text style={styles.initial}>{firstLetter.toUpperCase()}</Text>
        )}
      </View>
    </View>
  )
}

const WORDS = {
  label: {
    en: 'Channel preview',
    ko: '채널 미리보기',
    ja: 'チャンネルのプレビュー',
    'zh-Hant': '頻道預覽',
    'zh-Hans': '频道预览',
    pt: 'Prévia do canal',
    es: 'Vista previa del canal',
  },
  noBanner: {
    en: 'No banner yet',
    ko: '배너 없음',
    ja: 'バナーなし',
    'zh-Hant': '尚無橫幅',
    'zh-Hans': '暂无横幅',
    pt: 'Ainda sem banner',
    es: 'Aún sin banner',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  preview: { paddingBottom: AVATAR_SIZE / 2 },
  banner: {
    width: '100%',
    aspectRatio: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.media,
    backgroundColor: web.surface2,
    overflow: 'hidden',
  },
  avatar: {
    position: 'absolute',
    bottom: 0,
    left: theme.space[16],
    width: AVATAR_SIZE,
    height: AVATAR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: AVATAR_SIZE / 2,
    borderWidth: theme.borderWidth[2],
    borderColor: web.surface1,
    backgroundColor: web.brand,
    overflow: 'hidden',
  },
  initial: { ...appText.display, color: web.onBrand },
})
