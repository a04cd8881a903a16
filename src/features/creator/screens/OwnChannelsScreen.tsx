import { useState } from 'react'
import { useAnswered } from '@/client/load/useAnswered'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useAction } from '@/design/pieces/useAction'
import { channelRoleLabel } from '@/rules/studio/channelRoleLabel'
import { editableRole } from '@/rules/studio/editableRole'
import { ChannelForm } from '../ChannelForm'
import { Feedback } from '../Feedback'
import { openCreatorCenterOnWeb } from '../openCreatorCenterOnWeb'
import { Page } from '../Page'
import { RetryButton } from '../parts/RetryButton'
import { SignInButton } from '../parts/SignInButton'
import { selectChannel } from '../selectChannel'
import { StudioButton } from '../StudioButton'
import { StudioCard } from '../StudioCard'
import { StudioCopy } from '../StudioCopy'
import { useStudioText } from '../useStudioText'

/** The channels that the viewer works on, each with the way to its creator center. */
export function OwnChannelsScreen() {
  const t = useStudioText()
  const { viewer } = useVorda()
  return (
    <Page
      testID="account-channels-screen"
      title={t('Your channels', '내 채널', 'マイチャンネル', {
        'zh-Hant': '你的頻道',
        'zh-Hans': '你的频道',
        pt: 'Seus canais',
        es: 'Tus canales',
      })}
    >
      {viewer ? <ChannelList key={viewer.id} viewerId={viewer.id} /> : <SignInButton />}
    </Page>
  )
}

function ChannelList({ viewerId }: { viewerId: string }) {
  const t = useStudioText()
  const { locale } = useVorda()
  const { data, error, loading, reload } = useRead<'managedChannels'>('/api/beta/channels', viewerId)
  const answered = useAnswered([{ loading }], viewerId)
  const selection = useAction()
  const [creating, setCreating] = useState(false)
  const empty = data?.length === 0

  async function manage(id: string) {
    await selectChannel(id, viewerId)
    openCreatorCenterOnWeb(`/${id}`)
  }

  return (
    <>
      <StudioCopy>
        {t(
          'Choose a channel for your stories. Your personal coins stay with your account.',
          '작품을 올릴 채널을 고르세요. 개인 코인은 계정에 그대로 남습니다.',
          '作品を公開するチャンネルを選んでください。個人のコインはアカウントに残ります。',
          {
            'zh-Hant': '選擇要上架作品的頻道。你的個人金幣仍留在帳號中。',
            'zh-Hans': '选择要上架作品的频道。你的个人金币仍留在账号中。',
            pt: 'Escolha um canal para suas histórias. Suas moedas pessoais continuam na sua conta.',
            es: 'Elige un canal para tus historias. Tus monedas personales siguen en tu cuenta.',
          },
        )}
      </StudioCopy>
      <Feedback error={selection.error ?? error} busy={loading || selection.busy} />
      {!!error && <RetryButton onPress={() => void reload()} />}
      {data
        ?.filter(({ role }) => editableRole(role))
        .map(({ id, name, handle, role }) => (
          <StudioCard key={id}>
            <StudioCopy>{`${name} · @${handle}`}</StudioCopy>
            <StudioCopy muted>{channelRoleLabel(role, locale)}</StudioCopy>
            <StudioButton
              compact
              testID={`channel-${id}`}
              disabled={selection.busy}
              onPress={() => void selection.run(() => manage(id))}
            >
              {t('Manage channel', '채널 관리', 'チャンネルを管理', {
                'zh-Hant': '管理頻道',
                'zh-Hans': '管理频道',
                pt: 'Gerenciar canal',
                es: 'Administrar canal',
              })}
            </StudioButton>
          </StudioCard>
        ))}
      {empty && (
        <StudioCopy>
          {t(
            'Create your first channel to use Creator Center.',
            '크리에이터 센터를 쓰려면 첫 채널을 만드세요.',
            'クリエイターセンターを使うには、最初のチャンネルを作成してください。',
            {
              'zh-Hant': '建立第一個頻道，即可使用創作者中心。',
              'zh-Hans': '创建第一个频道，即可使用创作者中心。',
              pt: 'Crie seu primeiro canal para usar a central do criador.',
              es: 'Crea tu primer canal para usar el centro de creadores.',
            },
          )}
        </StudioCopy>
      )}
      {answered && (
        <StudioButton variant={empty ? 'primary' : 'secondary'} onPress={() => setCreating(!creating)}>
          {t('Create channel', '채널 만들기', 'チャンネルを作成', {
            'zh-Hant': '建立頻道',
            'zh-Hans': '创建频道',
            pt: 'Criar canal',
            es: 'Crear canal',
          })}
        </StudioButton>
      )}
      {creating && <ChannelForm onSaved={({ id }) => manage(id)} />}
    </>
  )
}
