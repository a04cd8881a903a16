import type { AssetSummary, EpisodeManifestItem } from '@/contract/submissions'
import { mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { withNextEpisode, withSubtitle } from '@/rules/creator/submissionForm'
import { Choose } from '../../Choose'
import { StudioButton } from '../../StudioButton'
import { StudioCard, StudioSection } from '../../StudioCard'
import { StudioField } from '../../StudioField'
import { Toggle } from '../../Toggle'
import { useStudioText } from '../../useStudioText'

interface EpisodeManifestProps {
  episodes: readonly EpisodeManifestItem[]
  /** What was uploaded for the submission. */
  assets: readonly AssetSummary[]
  onChange: (episodes: EpisodeManifestItem[]) => void
  disabled: boolean
  /** What is wrong with a field. */
  issueOf: (key: string) => string | undefined
}

/** The episodes of a submission, with the files and the rights of each. */
export function EpisodeManifest({ episodes, assets, onChange, disabled, issueOf }: EpisodeManifestProps) {
  const t = useStudioText()
  return (
    <StudioSection
      title={t('Episode manifest', '에피소드 목록', 'エピソード一覧', {
        'zh-Hant': '集數清單',
        'zh-Hans': '集数清单',
        pt: 'Lista de episódios',
        es: 'Lista de episodios',
      })}
    >
      {episodes.map((episode, index) => (
        <Episode
          key={index}
          episode={episode}
          assets={assets}
          id={`submission-episode-${index}`}
          issueKey={`episodeManifest.${index}`}
          issueOf={issueOf}
          disabled={disabled}
          onChange={next => onChange(episodes.map((one, at) => (at === index ? next : one)))}
          onRemove={() => onChange(episodes.filter((_, at) => at !== index))}
        />
      ))}
      <StudioButton disabled={disabled} onPress={() => onChange(withNextEpisode(episodes))}>
        {t('Add episode', '에피소드 추가', 'エピソードを追加', {
          'zh-Hant': '新增集數',
          'zh-Hans': '添加集数',
          pt: 'Adicionar episódio',
          es: 'Agregar episodio',
        })}
      </StudioButton>
    </StudioSection>
  )
}

interface EpisodeProps {
  episode: EpisodeManifestItem
  assets: readonly AssetSummary[]
  id: string
  issueKey: string
  issueOf: (key: string) => string | undefined
  disabled: boolean
  onChange: (episode: EpisodeManifestItem) => void
  onRemove: () => void
}

function Episode({ episode, assets, id, disabled, onChange, onRemove, issueKey, issueOf }: EpisodeProps) {
  const t = useStudioText()
  const nameOf = ({ displayName, status }: AssetSummary) => `${displayName} · ${mediaStatusLabel(status, t)}`
  const notLinked = t('Not linked', '연결 안 됨', '未選択', {
    'zh-Hant': '未連結',
    'zh-Hans': '未关联',
    pt: 'Não vinculado',
    es: 'Sin vincular',
  })
  return (
    <StudioCard>
      <StudioField
        label={t('Episode number', '에피소드 번호', 'エピソード番号', {
          'zh-Hant': '集數編號',
          'zh-Hans': '集数编号',
          pt: 'Número do episódio',
          es: 'Número de episodio',
        })}
        testID={`${id}-number`}
        issueKey={`${issueKey}.number`}
        error={issueOf(`${issueKey}.number`)}
        numeric
        value={String(episode.number)}
        onChange={text => onChange({ ...episode, number: Number(text.replace(/\D/g, '')) })}
        disabled={disabled}
      />
      <StudioField
        label={t('Episode title', '에피소드 제목', 'エピソードのタイトル', {
          'zh-Hant': '集數標題',
          'zh-Hans': '集数标题',
          pt: 'Título do episódio',
          es: 'Título del episodio',
        })}
        testID={`${id}-title`}
        issueKey={`${issueKey}.title`}
        error={issueOf(`${issueKey}.title`)}
        value={episode.title}
        onChange={title => onChange({ ...episode, title })}
        disabled={disabled}
      />
      <Choose
        label={t('Owned video asset', '내 영상 파일', '自分の動画ファイル', {
          'zh-Hant': '我的影片檔案',
          'zh-Hans': '我的视频文件',
          pt: 'Seu arquivo de vídeo',
          es: 'Tu archivo de video',
        })}
        testID={`${id}-video`}
        value={episode.videoAssetId ?? ''}
        options={[
          { value: '', label: notLinked },
          ...assets
            .filter(({ kind }) => kind === 'VIDEO')
            .map(asset => ({ value: asset.id, label: nameOf(asset) })),
        ]}
        onChange={videoAssetId => onChange({ ...episode, videoAssetId: videoAssetId || null })}
        disabled={disabled}
      />
      {assets
        .filter(({ kind }) => kind === 'SUBTITLE')
        .map(asset => (
          <Toggle
            key={asset.id}
            label={nameOf(asset)}
            value={episode.subtitleAssetIds.includes(asset.id)}
            onChange={linked => onChange(withSubtitle(episode, asset.id, linked))}
            disabled={disabled}
          />
        ))}
      <StudioField
        label={t('Episode rights record ID', '에피소드 권리 기록 ID', 'エピソードの権利記録ID', {
          'zh-Hant': '集數權利紀錄 ID',
          'zh-Hans': '集数权利记录 ID',
          pt: 'ID do registro de direitos do episódio',
          es: 'ID del registro de derechos del episodio',
        })}
        testID={`${id}-rights`}
        issueKey={`${issueKey}.rightsReference`}
        error={issueOf(`${issueKey}.rightsReference`)}
        value={episode.rightsReference}
        onChange={rightsReference => onChange({ ...episode, rightsReference })}
        disabled={disabled}
      />
      <StudioButton variant="danger" disabled={disabled} onPress={onRemove}>
        {t('Remove episode', '에피소드 삭제', 'エピソードを削除', {
          'zh-Hant': '移除集數',
          'zh-Hans': '移除集数',
          pt: 'Remover episódio',
          es: 'Quitar episodio',
        })}
      </StudioButton>
    </StudioCard>
  )
}
