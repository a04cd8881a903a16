import { View, StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { WorkAsset } from '@/contract/workAssets'
import { theme } from '@/design/theme'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { videoShapeNote } from '@/rules/studio/mediaNotes'
import { controlId } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'
import { Choose, NOT_LINKED_LABEL } from './Choose'
import { StudioText } from './StudioText'
import { useStudioText } from './useStudioText'

interface AssetSelectProps {
  label: string
  assets: readonly WorkAsset[]
  kind: WorkAsset['kind']
  /** The id of the linked asset, or null. */
  value: string | null
  onChange: (id: string | null) => void
  disabled?: boolean
  testID?: string
  hint?: string | null
}

/** Selects the uploaded file for a field, such as the poster of a work. */
export function AssetSelect({
  label,
  assets,
  kind,
  value,
  onChange,
  disabled = false,
  testID,
  hint,
}: AssetSelectProps) {
  const say = useStudioText(WORDS)
  const { locale } = useVorda()
  const id = testID ?? `choice-${controlId(label)}`
  // The files to choose from. The linked file is always included, even if it is not ready.
  const selectableAssets = assets.filter(
    asset => asset.id === value || (asset.kind === kind && asset.status === 'READY'),
  )
  const linkedAsset = selectableAssets.find(asset => asset.id === value)
  // True when `assets` doesn't contain the linked file, for example because `assets` is still loading.
  const isLinkedAssetMissing = value !== null && !linkedAsset
  const shapeNote =
    kind === 'VIDEO' && linkedAsset
      ? videoShapeNote(linkedAsset.width, linkedAsset.height, BETA_MEDIA_LIMITS, locale)
      : null

  return (
    <View style={styles.select}>
      <Choose
        label={label}
        testID={id}
        disabled={disabled}
        value={value ?? ''}
        options={[
          { value: '', label: say('notLinked') },
          ...(isLinkedAssetMissing ? [{ value, label: '—' }] : []),
          ...selectableAssets.map(asset => ({
            value: asset.id,
            label: `${asset.displayName} · ${mediaStatusLabel(asset.status, locale)}`,
          })),
        ]}
        onChange={next => onChange(next || null)}
      />
      {!!hint && (
        <StudioText muted testID={`${id}-usage`}>
          {hint}
        </StudioText>
      )}
      {!!shapeNote && (
        <StudioText muted testID={`${id}-shape`}>
          {shapeNote}
        </StudioText>
      )}
      {!isLinkedAssetMissing && selectableAssets.length === 0 && (
        <StudioText muted>{say(kind === 'VIDEO' ? 'noVideo' : 'noImage')}</StudioText>
      )}
    </View>
  )
}

const WORDS = {
  notLinked: NOT_LINKED_LABEL,
  noVideo: {
    en: 'No ready video yet. Upload it in Media first, then choose it here.',
    ko: '아직 준비된 영상이 없습니다. 먼저 미디어를 올린 뒤 여기서 고르세요.',
    ja: '準備のできた動画がまだありません。先にメディアをアップロードしてから、ここで選んでください。',
    'zh-Hant': '還沒有準備好的影片。請先上傳媒體，再到這裡選擇。',
    'zh-Hans': '还没有准备好的视频。请先上传媒体，再到这里选择。',
    pt: 'Ainda não há vídeo pronto. Envie-o primeiro em Mídia e depois escolha-o aqui.',
    es: 'Aún no hay ningún video listo. Súbelo primero en Archivos multimedia y luego elígelo aquí.',
  },
  noImage: {
    en: 'No ready image yet. Upload it in Media first, then choose it here.',
    ko: '아직 준비된 이미지가 없습니다. 먼저 미디어를 올린 뒤 여기서 고르세요.',
    ja: '準備のできた画像がまだありません。先にメディアをアップロードしてから、ここで選んでください。',
    'zh-Hant': '還沒有準備好的圖片。請先上傳媒體，再到這裡選擇。',
    'zh-Hans': '还没有准备好的图片。请先上传媒体，再到这里选择。',
    pt: 'Ainda não há imagem pronta. Envie-a primeiro em Mídia e depois escolha-a aqui.',
    es: 'Aún no hay ninguna imagen lista. Súbela primero en Archivos multimedia y luego elígela aquí.',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({ select: { gap: theme.space[8] } })
