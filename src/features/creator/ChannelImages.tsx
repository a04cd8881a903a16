import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ask } from '@/client/ask'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import type { WorkAsset } from '@/contract/workAssets'
import { appLine } from '@/design/appStyles'
import { useAction } from '@/design/pieces/useAction'
import { theme } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'
import { artworkPreview } from '@/rules/creator/artworkPreview'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { mediaFailureNote } from '@/rules/studio/mediaNotes'
import { AssetSelect } from './AssetSelect'
import { Feedback } from './Feedback'
import { ChannelPreview } from './parts/ChannelPreview'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioCopy } from './StudioCopy'
import { Upload } from './Upload'
import { useLeaveGuard } from './useLeaveGuard'
import { useProcessingPoll } from './useProcessingPoll'
import { useStudioText } from './useStudioText'

interface ChannelImagesProps {
  channel: Channel
  /** Reads the channel again. */
  reload: () => Promise<void>
}

/** The picture and the banner of a channel. */
export function ChannelImages({ channel, reload }: ChannelImagesProps) {
  const t = useStudioText()
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const { id, name, profileAssetId, bannerAssetId, imageUrl, bannerUrl } = channel
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const files = useRead<'channelAssets'>(viewer ? `${path}/assets` : null, viewer?.id)
  useProcessingPoll(files)
  const [avatar, setAvatar] = useState(profileAssetId)
  const [banner, setBanner] = useState(bannerAssetId)
  const { busy, error, run } = useAction()
  useLeaveGuard(busy || avatar !== profileAssetId || banner !== bannerAssetId)
  const assets = files.data ?? []

  async function save() {
    await ask<'channelArtwork'>(`${path}/artwork`, {
      body: { profileAssetId: avatar, bannerAssetId: banner },
      expectedViewer: viewer?.id,
    })
    await reload()
    notifyMyChannelChanged()
    toast(
      t('Channel images saved.', '채널 이미지를 저장했어요.', 'チャンネルの画像を保存しました。', {
        'zh-Hant': '已儲存頻道圖片。',
        'zh-Hans': '已保存频道图片。',
        pt: 'Imagens do canal salvas.',
        es: 'Imágenes del canal guardadas.',
      }),
    )
  }

  function stateOf({ displayName, status, errorCode, kind }: WorkAsset): string {
    const failure =
      errorCode && locale !== 'en' ? mediaFailureNote(kind, errorCode, BETA_MEDIA_LIMITS, locale) : errorCode
    return [displayName, mediaStatusLabel(status, t), failure].filter(Boolean).join(' · ')
  }

  return (
    <StudioSection
      title={t('Channel images', '채널 이미지', 'チャンネルの画像', {
        'zh-Hant': '頻道圖片',
        'zh-Hans': '频道图片',
        pt: 'Imagens do canal',
        es: 'Imágenes del canal',
      })}
      description={t(
        'Your profile picture and banner, as your channel page shows them.',
        '채널 페이지에 보이는 프로필 사진과 배너예요.',
        'チャンネルページに表示されるプロフィール画像とバナーです。',
        {
          'zh-Hant': '頻道頁面上顯示的大頭貼和橫幅。',
          'zh-Hans': '频道页面上显示的头像和横幅。',
          pt: 'A foto de perfil e o banner, como aparecem na página do canal.',
          es: 'Tu foto de perfil y tu banner, tal como se ven en la página del canal.',
        },
      )}
    >
      <ChannelPreview
        name={name}
        avatarUrl={artworkPreview(assets, avatar, profileAssetId, imageUrl)}
        bannerUrl={artworkPreview(assets, banner, bannerAssetId, bannerUrl)}
      />
      <AssetSelect
        label={t('Avatar', '프로필 이미지', 'プロフィール画像', {
          'zh-Hant': '大頭貼',
          'zh-Hans': '头像',
          pt: 'Foto de perfil',
          es: 'Foto de perfil',
        })}
        kind="IMAGE"
        assets={assets}
        value={avatar}
        onChange={setAvatar}
      />
      <AssetSelect
        label={t('Banner', '채널 배너', 'バナー', {
          'zh-Hant': '橫幅',
          'zh-Hans': '横幅',
          pt: 'Banner',
          es: 'Banner',
        })}
        kind="IMAGE"
        assets={assets}
        value={banner}
        onChange={setBanner}
      />
      <View style={styles.group}>
        <StudioCopy>
          {t('Upload an image', '이미지 올리기', '画像をアップロード', {
            'zh-Hant': '上傳圖片',
            'zh-Hans': '上传图片',
            pt: 'Enviar uma imagem',
            es: 'Subir una imagen',
          })}
        </StudioCopy>
        <Upload bare kind="IMAGE" url={`${path}/assets`} refresh={files.reload} />
        {assets
          .filter(({ status }) => status !== 'READY')
          .map(asset => (
            <StudioCopy key={asset.id} muted>
              {stateOf(asset)}
            </StudioCopy>
          ))}
        <StudioButton variant="quiet" onPress={() => void files.reload()}>
          {t('Refresh image processing', '이미지 처리 상태 새로고침', '画像の処理状況を再読み込み', {
            'zh-Hant': '重新整理圖片處理狀態',
            'zh-Hans': '刷新图片处理状态',
            pt: 'Atualizar o processamento das imagens',
            es: 'Actualizar el procesamiento de imágenes',
          })}
        </StudioButton>
      </View>
      <Feedback error={error ?? files.error} />
      <StudioButton variant="primary" disabled={busy} onPress={() => void run(save)}>
        {t('Save artwork', '이미지 저장', '画像を保存', {
          'zh-Hant': '儲存圖片',
          'zh-Hans': '保存图片',
          pt: 'Salvar imagens',
          es: 'Guardar imágenes',
        })}
      </StudioButton>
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
