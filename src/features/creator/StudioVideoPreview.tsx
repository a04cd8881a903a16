import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useMediaSource } from '@/client/useMediaSource'
import type { WorkAsset } from '@/contract/workAssets'
import { appRadius } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { useManagedVideoPlayer } from '@/features/watch/useManagedVideoPlayer'
import { VideoView } from '@/platform/video'
import { clipPlayback } from '@/rules/watch/clipPlayback'
import { usePreviewViewer } from './parts/usePreviewViewer'
import { StudioButton } from './StudioButton'
import { StudioCopy } from './StudioCopy'
import { useStudioText } from './useStudioText'

/** A video that is ready, in a small player. */
export function StudioVideoPreview({ asset }: { asset: WorkAsset }) {
  const viewerId = usePreviewViewer()
  const { id, status, previewUrl, previewSourceKind, displayName } = asset
  if (!viewerId || status !== 'READY' || !previewUrl) return null
  return (
    <VideoPreview
      key={[viewerId, id, previewUrl, previewSourceKind].join(' ')}
      url={previewUrl}
      kind={previewSourceKind}
      name={displayName}
    />
  )
}

interface VideoProps {
  url: string
  kind: WorkAsset['previewSourceKind']
  name: string
}

function VideoPreview(video: VideoProps) {
  const t = useStudioText()
  const [open, setOpen] = useState(false)
  const [failed, setFailed] = useState(false)

  if (open) {
    return (
      <View style={styles.preview}>
        <PreviewPlayer
          {...video}
          onFail={() => {
            setFailed(true)
            setOpen(false)
          }}
        />
        <StudioButton variant="quiet" onPress={() => setOpen(false)}>
          {t('Close preview', '미리보기 닫기', 'プレビューを閉じる', {
            'zh-Hant': '關閉預覽',
            'zh-Hans': '关闭预览',
            pt: 'Fechar a prévia',
            es: 'Cerrar la vista previa',
          })}
        </StudioButton>
      </View>
    )
  }

  const unable = t(
    'Unable to load video preview. Check your access and try again.',
    '영상 미리보기를 불러오지 못했습니다. 권한을 확인하고 다시 시도하세요.',
    '動画プレビューを読み込めませんでした。権限を確認して、もう一度お試しください。',
    {
      'zh-Hant': '無法載入影片預覽。請確認你的權限後再試一次。',
      'zh-Hans': '无法加载视频预览。请确认你的权限后重试。',
      pt: 'Não foi possível carregar a prévia do vídeo. Verifique seu acesso e tente novamente.',
      es: 'No se pudo cargar la vista previa del video. Comprueba tu acceso e inténtalo de nuevo.',
    },
  )
  function load() {
    setFailed(false)
    setOpen(true)
  }
  return (
    <View style={styles.preview}>
      {failed && <StudioCopy>{unable}</StudioCopy>}
      <StudioButton compact onPress={load}>
        {failed
          ? t('Retry preview', '미리보기 다시 시도', 'プレビューを再試行', {
              'zh-Hant': '重新載入預覽',
              'zh-Hans': '重试预览',
              pt: 'Tentar a prévia novamente',
              es: 'Reintentar la vista previa',
            })
          : t('Load preview', '미리보기 불러오기', 'プレビューを読み込む', {
              'zh-Hant': '載入預覽',
              'zh-Hans': '加载预览',
              pt: 'Carregar a prévia',
              es: 'Cargar la vista previa',
            })}
      </StudioButton>
    </View>
  )
}

/** Never starts by itself: the creator plays it with the platform's own controls. */
function PreviewPlayer({ url, kind, name, onFail }: VideoProps & { onFail: () => void }) {
  const t = useStudioText()
  const source = useMediaSource(url, kind === 'MUX' ? kind : null)
  const { player, ready, error } = useManagedVideoPlayer(source)
  const [gate] = useState(() => clipPlayback(player, 0, () => {}, { initial: false }))

  useEffect(() => {
    if (ready) gate.ready()
  }, [ready, gate])

  useEffect(() => {
    const fail = () => {
      gate.enabled(false)
      onFail()
    }
    if (error) return fail()
    const listening = player.addListener('statusChange', ({ status }) => status === 'error' && fail())
    return () => listening.remove()
  }, [error, player, gate, onFail])

  useEffect(() => {
    gate.focus(true)
    return () => gate.focus(false)
  }, [gate])

  return (
    <VideoView
      player={player}
      controls
      testID="studio-video-preview"
      accessibilityLabel={t(`${name} preview`, `${name} 미리보기`, `${name}のプレビュー`, {
        'zh-Hant': `${name} 預覽`,
        'zh-Hans': `${name} 预览`,
        pt: `Prévia de ${name}`,
        es: `Vista previa de ${name}`,
      })}
      style={styles.player}
    />
  )
}

const styles = StyleSheet.create({
  preview: { gap: theme.space[8] },
  player: {
    width: '100%',
    height: 220,
    borderRadius: appRadius.media,
    backgroundColor: web.surface2,
    overflow: 'hidden',
  },
})
