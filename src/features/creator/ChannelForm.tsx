import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isUnanswered } from '@/client/http/ClientError'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import { CREATOR_TERMS_VERSION, type ChannelInput } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { appLine } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { theme } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'
import { channelBody, channelBodyFilled } from '@/rules/creator/channelForm'
import { detectedMetadataLanguage } from '@/rules/creator/metadataPreview'
import { ChannelTermsAgreed, ChannelTermsCheck, ExclusiveInquiry } from './ChannelTerms'
import { Feedback } from './Feedback'
import { LocalizationFields } from './LocalizationFields'
import { MetadataTranslationControls } from './MetadataTranslationControls'
import { saveChannel } from './parts/saveChannel'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioField } from './StudioField'
import { useFieldIssues } from './useFieldIssues'
import { useLeaveGuard } from './useLeaveGuard'
import { useStudioText } from './useStudioText'

const MOST_LINKS = 5

type Link = Channel['links'][number]

interface ChannelFormProps {
  /** The channel to edit; without one the form creates a channel. */
  initial?: Channel
  /** Gets the channel after each save. What it fails with shows in the form. */
  onSaved: (channel: Channel) => unknown
}

/** Creates a channel or edits what viewers read of one. */
export function ChannelForm({ initial, onSaved }: ChannelFormProps) {
  const t = useStudioText()
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const viewerId = viewer?.id ?? null
  const [body, setBody] = useState<ChannelInput>(() => channelBody(initial))
  const [saved, setSaved] = useState(() => JSON.stringify(body))
  const [termsTicked, setTermsTicked] = useState(false)
  const [busy, setBusy] = useState(false)
  /** A second tap may come before the first has been drawn. */
  const saving = useRef(false)
  /** Only while the request itself runs: what the host does afterwards may lead away. */
  const [sending, setSending] = useState(false)
  const [unanswered, setUnanswered] = useState(false)
  const [error, setError] = useState<unknown>(null)
  const [created, setCreated] = useState<Channel | null>(null)

  const creating = !initial
  const terms = useRead<'creatorTerms'>(creating && viewerId ? '/api/beta/creator-terms' : null, viewerId)
  const termsAgreed = Boolean(terms.data?.creatorTermsVersion)
  const termsSettled = Boolean(terms.data ?? terms.error)
  const maySave = !creating || created !== null || termsAgreed || (termsSettled && termsTicked)
  const locked = busy || created !== null
  /** After its creation a channel is edited elsewhere, so nothing more of this form is sent. */
  const linksClosed = created !== null || (creating && busy)
  useLeaveGuard(sending || JSON.stringify(body) !== saved)

  const issueOf = useFieldIssues(busy ? null : error, body)

  const { links = [] } = body
  const change = (news: Partial<ChannelInput>) => setBody(current => ({ ...current, ...news }))
  const changeLink = (index: number, news: Partial<Link>) =>
    change({ links: links.map((link, at) => (at === index ? { ...link, ...news } : link)) })

  async function send(): Promise<Channel> {
    if (created) return created
    setSending(true)
    const sent = creating && !termsAgreed ? { ...body, creatorTermsVersion: CREATOR_TERMS_VERSION } : body
    const channel = await saveChannel({
      id: initial?.id ?? null,
      body: sent,
      expectedViewer: viewerId,
      unanswered,
    })
    if (creating) setCreated(channel)
    setSaved(JSON.stringify(body))
    setSending(false)
    return channel
  }

  async function saveAndTell() {
    await onSaved(await send())
    notifyMyChannelChanged()
    if (!creating) toast(savedMessage)
  }

  async function save() {
    if (saving.current) return
    if (!channelBodyFilled(body)) return setError(incomplete)
    if (!maySave) return
    saving.current = true
    setBusy(true)
    setError(null)
    await saveAndTell().catch((failure: unknown) => {
      setError(failure)
      setUnanswered(creating && isUnanswered(failure))
    })
    saving.current = false
    setSending(false)
    setBusy(false)
  }

  const incomplete = t(
    'Enter a name, valid handle and HTTPS links.',
    '채널 이름과 올바른 핸들을 입력하고, 링크는 https://로 시작하게 하세요.',
    'チャンネル名と正しいハンドルを入力し、リンクはhttps://で始めてください。',
    {
      'zh-Hant': '請輸入名稱、有效的帳號代碼，以及以 https:// 開頭的連結。',
      'zh-Hans': '请输入名称、有效的标识名，以及以 https:// 开头的链接。',
      pt: 'Digite um nome, um identificador válido e links que comecem com https://.',
      es: 'Escribe un nombre, un identificador válido y enlaces que empiecen por https://.',
    },
  )
  const savedMessage = t('Channel saved.', '채널을 저장했어요.', 'チャンネルを保存しました。', {
    'zh-Hant': '已儲存頻道。',
    'zh-Hans': '已保存频道。',
    pt: 'Canal salvo.',
    es: 'Canal guardado.',
  })
  const title = creating
    ? t('New channel', '새 채널', '新しいチャンネル', {
        'zh-Hant': '新頻道',
        'zh-Hans': '新频道',
        pt: 'Novo canal',
        es: 'Canal nuevo',
      })
    : t('Channel details', '채널 정보', 'チャンネル情報', {
        'zh-Hant': '頻道資訊',
        'zh-Hans': '频道信息',
        pt: 'Detalhes do canal',
        es: 'Detalles del canal',
      })

  const candidates = initial?.metadataTranslationCandidates
  const labelOfSave = created
    ? 'channelForm.openCreatedChannel'
    : creating
      ? 'channelForm.createChannel'
      : 'channelForm.saveChannel'

  return (
    <StudioSection
      title={title}
      description={t(
        'Viewers see these on your channel page.',
        '시청자가 채널 페이지에서 보는 정보예요.',
        '視聴者がチャンネルページで見る情報です。',
        {
          'zh-Hant': '觀眾會在你的頻道頁面看到這些資訊。',
          'zh-Hans': '观众会在你的频道页面看到这些信息。',
          pt: 'O público vê isto na página do seu canal.',
          es: 'Tu audiencia ve esto en la página de tu canal.',
        },
      )}
    >
      <StudioField
        label={t('Channel name', '채널 이름', 'チャンネル名', {
          'zh-Hant': '頻道名稱',
          'zh-Hans': '频道名称',
          pt: 'Nome do canal',
          es: 'Nombre del canal',
        })}
        value={body.name}
        onChange={name => change({ name })}
        issueKey="name"
        error={issueOf('name')}
        maxLength={100}
        disabled={locked}
      />
      <StudioField
        label={t('Handle', '핸들', 'ハンドル', {
          'zh-Hant': '帳號代碼',
          'zh-Hans': '标识名',
          pt: 'Identificador',
          es: 'Identificador',
        })}
        value={body.handle}
        onChange={handle => change({ handle: handle.toLowerCase() })}
        issueKey="handle"
        error={issueOf('handle')}
        maxLength={60}
        disabled={locked}
      />
      <StudioField
        label={t('About your channel', '채널 소개', 'チャンネルの紹介', {
          'zh-Hant': '頻道簡介',
          'zh-Hans': '频道简介',
          pt: 'Sobre o seu canal',
          es: 'Acerca de tu canal',
        })}
        value={body.bio ?? ''}
        onChange={bio => change({ bio })}
        issueKey="bio"
        error={issueOf('bio')}
        maxLength={2000}
        multiline
        disabled={locked}
      />
      <MetadataTranslationControls value={body} onChange={setBody} disabled={locked} />
      <LocalizationFields
        value={body}
        onChange={setBody}
        source={{ name: body.name, bio: body.bio }}
        sourceLanguage={detectedMetadataLanguage(candidates)}
        fields={['name', 'bio']}
        prefix=""
        disabled={locked}
        candidates={candidates?.filter(
          ({ subjectType, subjectId }) => subjectType === 'CREATOR' && subjectId === initial?.id,
        )}
        metadataPolicy={{
          autoTranslateMetadata: initial?.autoTranslateMetadata,
          reviewAutoMetadataTranslations: initial?.reviewAutoMetadataTranslations,
          published: !creating,
          currentSource: initial?.name === body.name && initial.bio === body.bio,
        }}
      />
      {links.map(({ label, url }, index) => (
        <View key={index} style={styles.link}>
          <StudioField
            label={t('Link label', '링크 이름', 'リンクの名前', {
              'zh-Hant': '連結名稱',
              'zh-Hans': '链接名称',
              pt: 'Nome do link',
              es: 'Nombre del enlace',
            })}
            value={label}
            onChange={next => changeLink(index, { label: next })}
            issueKey={`links.${index}.label`}
            error={issueOf(`links.${index}.label`)}
            disabled={linksClosed}
          />
          <StudioField
            label={t('HTTPS URL', '링크 주소 (https://)', 'リンク先（https://）', {
              'zh-Hant': '連結網址（https://）',
              'zh-Hans': '链接地址（https://）',
              pt: 'Endereço (https://)',
              es: 'Dirección (https://)',
            })}
            value={url}
            onChange={next => changeLink(index, { url: next })}
            issueKey={`links.${index}.url`}
            error={issueOf(`links.${index}.url`)}
            maxLength={2000}
            disabled={linksClosed}
          />
          <StudioButton
            variant="danger"
            disabled={linksClosed}
            onPress={() => change({ links: links.filter((_, at) => at !== index) })}
          >
            {t('Remove link', '링크 삭제', 'リンクを削除', {
              'zh-Hant': '移除連結',
              'zh-Hans': '移除链接',
              pt: 'Remover link',
              es: 'Quitar enlace',
            })}
          </StudioButton>
        </View>
      ))}
      <StudioButton
        compact
        disabled={linksClosed || busy || links.length >= MOST_LINKS}
        onPress={() => change({ links: [...links, { label: '', url: '' }] })}
      >
        {t('Add link', '링크 추가', 'リンクを追加', {
          'zh-Hant': '新增連結',
          'zh-Hans': '添加链接',
          pt: 'Adicionar link',
          es: 'Agregar enlace',
        })}
      </StudioButton>
      {creating && termsAgreed && <ChannelTermsAgreed />}
      {creating && !termsAgreed && termsSettled && (
        <ChannelTermsCheck checked={termsTicked} onChange={setTermsTicked} disabled={locked} />
      )}
      {creating && <ExclusiveInquiry />}
      <Feedback error={error} />
      <KButton
        size="l"
        variant="primary"
        testID="channel-save"
        loading={busy || (creating && !created && !termsSettled)}
        disabled={!maySave && termsSettled}
        onPress={() => void save()}
        layout={styles.save}
      >
        {message(locale, labelOfSave)}
      </KButton>
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  link: {
    gap: theme.space[12],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
  save: { alignSelf: 'stretch' },
})
