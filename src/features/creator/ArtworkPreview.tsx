import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { appRadius } from '@/design/appStyles'
import { theme, web } from '@/design/theme'
import { PictureView } from '@/platform/picture'
import type { Phrase } from '@/rules/phrase'
import { useForegroundViewerId } from './parts/useForegroundViewerId'
import { StudioButton } from './StudioButton'
import { StudioText } from './StudioText'
import { useStudioText } from './useStudioText'

interface ArtworkPreviewProps {
  uri: string | null
  label: string
}

/** Shows an uploaded picture, which only the channel's team may load. */
export function ArtworkPreview({ uri, label }: ArtworkPreviewProps) {
  const viewerId = useForegroundViewerId()
  if (!uri || !viewerId) return null
  return <ImagePreview key={`${viewerId} ${uri}`} uri={uri} label={label} />
}

function ImagePreview({ uri, label }: { uri: string; label: string }) {
  const say = useStudioText(WORDS)
  const [failed, setFailed] = useState(false)
  if (!failed) {
    return <AuthenticatedImage uri={uri} label={label} onFail={() => setFailed(true)} />
  }
  return (
    <View style={styles.failed}>
      {/* Only the English text uses `lowerLabel`. */}
      <StudioText>{say('unable', { lowerLabel: label.toLowerCase(), label })}</StudioText>
      <StudioButton compact onPress={() => setFailed(false)}>
        {say('retry')}
      </StudioButton>
    </View>
  )
}

interface AuthenticatedImageProps {
  uri: string
  label: string
  onFail: () => void
}

function AuthenticatedImage({ uri, label, onFail }: AuthenticatedImageProps) {
  const say = useStudioText(WORDS)
  const source = useMediaSource(uri, null, 'image') // null, because only videos have a kind
  if (!source) {
    return <StudioText muted>{say('loading')}</StudioText>
  }
  return (
    <PictureView
      sources={imageSources(source)}
      fit="contain"
      accessibilityLabel={label}
      onError={onFail}
      style={styles.picture}
    />
  )
}

const WORDS = {
  unable: {
    en: 'Unable to load {lowerLabel}.',
    ko: '이미지를 불러오지 못했습니다: {label}',
    ja: '画像を読み込めませんでした：{label}',
    'zh-Hant': '無法載入圖片：{label}',
    'zh-Hans': '无法加载图片：{label}',
    pt: 'Não foi possível carregar a imagem: {label}',
    es: 'No se pudo cargar la imagen: {label}',
  },
  retry: {
    en: 'Retry image preview',
    ko: '이미지 미리보기 다시 시도',
    ja: '画像プレビューを再試行',
    'zh-Hant': '重新載入圖片預覽',
    'zh-Hans': '重试图片预览',
    pt: 'Tentar carregar a prévia novamente',
    es: 'Reintentar la vista previa de la imagen',
  },
  loading: {
    en: 'Loading image preview…',
    ko: '이미지 미리보기를 불러오는 중…',
    ja: '画像プレビューを読み込み中…',
    'zh-Hant': '正在載入圖片預覽…',
    'zh-Hans': '正在加载图片预览…',
    pt: 'Carregando a prévia da imagem…',
    es: 'Cargando la vista previa de la imagen…',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  failed: { gap: theme.space[8] },
  picture: { width: '100%', height: 160, borderRadius: appRadius.media, backgroundColor: web.surface2 },
})
