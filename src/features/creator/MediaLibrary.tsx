import { useEffect, useEffectEvent } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { WorkAsset } from '@/contract/workAssets'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaErrorLabel, mediaKindLabel, mediaStatusLabel } from '@/rules/creator/mediaLabels'
import type { Phrase } from '@/rules/phrase'
import { videoShapeNote } from '@/rules/studio/mediaNotes'
import { ArtworkPreview } from './ArtworkPreview'
import { DirectUpload } from './DirectUpload'
import { Feedback } from './Feedback'
import { useProcessingPoll, useReloadOnReturn } from './parts/useProcessingPoll'
import { RefreshButton } from './RefreshButton'
import { StudioCard, StudioSection } from './StudioCard'
import { StudioText } from './StudioText'
import { StudioVideoPreview } from './StudioVideoPreview'
import { Upload } from './Upload'
import { useStudioText } from './useStudioText'

interface MediaLibraryProps {
  workId: string
  workTitle: string
  /** Called with the list of files whenever it has loaded. */
  onAssets: (assets: WorkAsset[]) => void
  disabled?: boolean
}

/** Lists the files of a work, and uploads more. */
export function MediaLibrary({ workId, workTitle, onAssets, disabled = false }: MediaLibraryProps) {
  const say = useStudioText(WORDS)
  const { viewer } = useVorda()
  const path = `/api/beta/works/${encodeURIComponent(workId)}/assets` as const
  const assets = useRead<'workAssets'>(viewer ? path : null)
  const { data, error, loading, reload } = assets
  useProcessingPoll(assets)
  useReloadOnReturn(assets)

  const reportAssets = useEffectEvent((list: WorkAsset[]) => onAssets(list))
  useEffect(() => {
    if (data) reportAssets(data)
  }, [data])

  return (
    <StudioSection title={say('title')}>
      <DirectUpload workId={workId} workTitle={workTitle} refresh={reload} disabled={disabled} />
      <Upload url={path} refresh={reload} disabled={disabled} />
      <RefreshButton busy={loading} onPress={() => void reload()}>
        {say('refresh')}
      </RefreshButton>
      <Feedback error={error} />
      {data?.map(asset => (
        <MediaAsset key={asset.id} asset={asset} isListCurrent={!error} />
      ))}
    </StudioSection>
  )
}

/**
 * Shows one file. `isListCurrent` is false if the list could not be reloaded. The viewer may then have lost
 * access, so the file's preview is hidden.
 */
function MediaAsset({ asset, isListCurrent }: { asset: WorkAsset; isListCurrent: boolean }) {
  const { locale } = useVorda()
  const { id, kind, status, displayName, errorCode, width, height, previewUrl } = asset
  const shapeNote = kind === 'VIDEO' ? videoShapeNote(width, height, BETA_MEDIA_LIMITS, locale) : null
  const hasPreview = isListCurrent && status === 'READY'
  return (
    <StudioCard testID={`media-asset-${id}`}>
      {hasPreview && kind === 'IMAGE' && <ArtworkPreview uri={previewUrl} label={displayName} />}
      {hasPreview && kind === 'VIDEO' && <StudioVideoPreview asset={asset} />}
      <StudioText>
        {[displayName, mediaKindLabel(kind, locale), mediaStatusLabel(status, locale)].join(' · ')}
      </StudioText>
      {!!shapeNote && <StudioText muted>{shapeNote}</StudioText>}
      {!!errorCode && <StudioText>{mediaErrorLabel(kind, errorCode, BETA_MEDIA_LIMITS, locale)}</StudioText>}
    </StudioCard>
  )
}

const WORDS = {
  title: {
    en: 'Media library',
    ko: '미디어 보관함',
    ja: 'メディアライブラリ',
    'zh-Hant': '媒體庫',
    'zh-Hans': '媒体库',
    pt: 'Biblioteca de mídia',
    es: 'Biblioteca multimedia',
  },
  refresh: {
    en: 'Refresh processing status',
    ko: '처리 상태 새로고침',
    ja: '処理状況を再読み込み',
    'zh-Hant': '重新整理處理狀態',
    'zh-Hans': '刷新处理状态',
    pt: 'Atualizar o processamento',
    es: 'Actualizar el procesamiento',
  },
} satisfies Record<string, Phrase>
