import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ask } from '@/client/ask'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { AssignedChannelRole } from '@/contract/channels'
import { appLine } from '@/design/appStyles'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { Choose } from './Choose'
import { Feedback } from './Feedback'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioField, labelStyle } from './StudioField'
import { useStudioText } from './useStudioText'

interface ChannelTeamProps {
  channelId: string
  /** Reads the channel again: the viewer's own role may have changed. */
  reload: () => Promise<void>
}

const roleOf = (value: string): AssignedChannelRole => (value === 'OWNER' ? 'OWNER' : 'EDITOR')

/** Who works on a channel, and as what. Each change counts at once. */
export function ChannelTeam({ channelId, reload }: ChannelTeamProps) {
  const t = useStudioText()
  const { viewer } = useVorda()
  const expectedViewer = viewer?.id
  const path = `/api/beta/channels/${encodeURIComponent(channelId)}` as const
  const members = useRead<'channelMembers'>(viewer ? `${path}/members` : null, expectedViewer)
  const [email, setEmail] = useState('')
  const [invitedAs, setInvitedAs] = useState<AssignedChannelRole>('EDITOR')
  const { busy, error, run } = useAction()

  const act = (request: () => Promise<unknown>) =>
    void run(async () => {
      await request()
      await members.reload()
      await reload()
    })

  const give = (userId: string, role: AssignedChannelRole | null) =>
    act(() => ask<'channelRoles'>(`${path}/roles`, { body: { userId, role }, expectedViewer }))

  const invite = () =>
    act(async () => {
      const body = { email, role: invitedAs }
      await ask<'addChannelMember'>(`${path}/members`, { body, expectedViewer })
      setEmail('')
    })

  const roles = [
    {
      value: 'OWNER',
      label: t('Owner', '소유자', 'オーナー', {
        'zh-Hant': '擁有者',
        'zh-Hans': '所有者',
        pt: 'Proprietário',
        es: 'Propietario',
      }),
    },
    {
      value: 'EDITOR',
      label: t('Editor', '편집자', '編集者', {
        'zh-Hant': '編輯者',
        'zh-Hans': '编辑者',
        pt: 'Editor',
        es: 'Editor',
      }),
    },
  ]

  return (
    <StudioSection
      title={t('Team', '팀', 'チーム', { 'zh-Hant': '團隊', 'zh-Hans': '团队', pt: 'Equipe', es: 'Equipo' })}
      description={t(
        'The last Owner cannot be removed. Access changes are checked by the server.',
        '마지막 소유자는 해제할 수 없습니다. 권한 변경은 서버에서 확인합니다.',
        '最後のオーナーは外せません。権限の変更はサーバーで確認されます。',
        {
          'zh-Hant': '無法移除最後一位擁有者。權限變更會由伺服器確認。',
          'zh-Hans': '无法移除最后一位所有者。权限更改由服务器确认。',
          pt: 'O último proprietário não pode ser removido. O servidor confere as mudanças de acesso.',
          es: 'No se puede quitar al último propietario. El servidor comprueba los cambios de acceso.',
        },
      )}
    >
      <Feedback error={error ?? members.error} busy={busy || members.loading} />
      {members.data?.map(({ userId, name, role }) => (
        <View key={userId} style={styles.group}>
          <Text style={labelStyle}>{name}</Text>
          <Choose
            label={t('Role', '역할', '役割', {
              'zh-Hant': '角色',
              'zh-Hans': '角色',
              pt: 'Função',
              es: 'Función',
            })}
            testID={`member-role-${userId}`}
            value={role}
            options={roles}
            disabled={busy}
            onChange={next => give(userId, roleOf(next))}
          />
          <StudioButton
            variant="danger"
            testID={`member-remove-${userId}`}
            disabled={busy}
            onPress={() => give(userId, null)}
          >
            {t('Remove access', '권한 해제', 'アクセス権を外す', {
              'zh-Hant': '移除權限',
              'zh-Hans': '移除权限',
              pt: 'Remover acesso',
              es: 'Quitar acceso',
            })}
          </StudioButton>
        </View>
      ))}
      <View style={styles.group}>
        <Text style={labelStyle}>
          {t('Invite a member', '멤버 초대', 'メンバーを招待', {
            'zh-Hant': '邀請成員',
            'zh-Hans': '邀请成员',
            pt: 'Convidar alguém',
            es: 'Invitar a alguien',
          })}
        </Text>
        <StudioField
          label={t('Member email', '멤버 이메일', 'メンバーのメールアドレス', {
            'zh-Hant': '成員的電子郵件',
            'zh-Hans': '成员的邮箱',
            pt: 'E-mail da pessoa',
            es: 'Correo de la persona',
          })}
          value={email}
          onChange={setEmail}
          maxLength={254}
        />
        <Choose
          label={t('Member role', '멤버 역할', 'メンバーの役割', {
            'zh-Hant': '成員角色',
            'zh-Hans': '成员角色',
            pt: 'Função da pessoa',
            es: 'Función de la persona',
          })}
          value={invitedAs}
          options={roles}
          onChange={next => setInvitedAs(roleOf(next))}
        />
        <StudioButton compact disabled={busy || !email.includes('@')} onPress={invite}>
          {t('Add team member', '팀 멤버 추가', 'チームに追加', {
            'zh-Hant': '新增團隊成員',
            'zh-Hans': '添加团队成员',
            pt: 'Adicionar à equipe',
            es: 'Agregar al equipo',
          })}
        </StudioButton>
      </View>
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  group: {
    gap: theme.space[12],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
})
