import { StudioLinks } from '@/features/studio/StudioLinks'
import { useStudio } from '@/features/studio/useStudio'
import type { Phrase } from '@/rules/phrase'
import { ChannelForm } from '../ChannelForm'
import { Page } from '../Page'
import { PAGE_NAMES } from '../pageNames'
import { ChannelImagePicker } from '../parts/ChannelImagePicker'
import { ChannelTeam } from '../parts/ChannelTeam'
import { StudioSection } from '../StudioCard'
import { StudioText } from '../StudioText'
import { useStudioText } from '../useStudioText'

/** Edits a channel's pictures, texts and team. Only owners may do this. */
export function ChannelSettingsScreen() {
  const say = useStudioText(WORDS)
  const { channel, reload } = useStudio()
  return (
    <Page testID="studio-settings-screen" head={<StudioLinks />} title={say('title')}>
      {channel.role === 'OWNER' ? (
        <>
          <ChannelImagePicker channel={channel} reload={reload} />
          <ChannelForm key={channel.id} initial={channel} onSaved={reload} />
          <ChannelTeam channelId={channel.id} reload={reload} />
        </>
      ) : (
        <StudioSection title={say('ownerOnly')}>
          <StudioText>{say('ownerOnlyNote')}</StudioText>
        </StudioSection>
      )}
    </Page>
  )
}

const WORDS = {
  title: PAGE_NAMES.settings,
  ownerOnly: {
    en: 'Owner access needed',
    ko: '소유자 권한 필요',
    ja: 'オーナー権限が必要です',
    'zh-Hant': '需要擁有者權限',
    'zh-Hans': '需要所有者权限',
    pt: 'É preciso ser proprietário',
    es: 'Se necesita acceso de propietario',
  },
  ownerOnlyNote: {
    en: 'Channel settings and team changes require Owner access.',
    ko: '채널 설정과 팀 변경은 소유자만 할 수 있습니다.',
    ja: 'チャンネルの設定とチームの変更は、オーナーだけが行えます。',
    'zh-Hant': '只有擁有者可以變更頻道設定和團隊。',
    'zh-Hans': '只有所有者可以更改频道设置和团队。',
    pt: 'Só proprietários podem mudar as configurações do canal e a equipe.',
    es: 'Solo los propietarios pueden cambiar la configuración del canal y el equipo.',
  },
} satisfies Record<string, Phrase>
