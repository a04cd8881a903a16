import { useVorda } from '@/client/useVorda'
import type { AssetSummary, EpisodeManifestItem } from '@/contract/submissions'
import { mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { withNextEpisode, withSubtitle } from '@/rules/creator/initialSubmissionForm'
import { Choose } from '../../Choose'
import { editedItem, itemKey } from '../../itemKeys'
import { StudioButton } from '../../StudioButton'
import { StudioCard, StudioSection } from '../../StudioCard'
import { StudioField } from '../../StudioField'
import { Toggle } from '../../Toggle'
import { useStudioText } from '../../useStudioText'
import { EPISODE_MANIFEST_WORDS } from './episodeManifestWords'

interface EpisodeManifestFormProps {
  episodes: readonly EpisodeManifestItem[]
  /** The files that were uploaded for the submission. */
  assets: readonly AssetSummary[]
  onChange: (episodes: EpisodeManifestItem[]) => void
  disabled: boolean
  /** Returns the error message of a field. */
  issueOf: (key: string) => string | undefined
}

/** Edits the episodes of a submission, with the files and the rights of each. */
export function EpisodeManifestForm({
  episodes,
  assets,
  onChange,
  disabled,
  issueOf,
}: EpisodeManifestFormProps) {
  const say = useStudioText(EPISODE_MANIFEST_WORDS)
  return (
    <StudioSection title={say('title')}>
      {episodes.map((episode, index) => (
        <Episode
          key={itemKey(episode)}
          episode={episode}
          assets={assets}
          id={`submission-episode-${index}`}
          issueKey={`episodeManifest.${index}`}
          issueOf={issueOf}
          disabled={disabled}
          onChange={editedEpisode =>
            onChange(episodes.map((item, at) => (at === index ? editedEpisode : item)))
          }
          onRemove={() => onChange(episodes.filter((_, at) => at !== index))}
        />
      ))}
      <StudioButton disabled={disabled} onPress={() => onChange(withNextEpisode(episodes))}>
        {say('addEpisode')}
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
  const say = useStudioText(EPISODE_MANIFEST_WORDS)
  const { locale } = useVorda()
  const edit = (change: Partial<EpisodeManifestItem>) => onChange(editedItem(episode, change))
  const nameOf = ({ displayName, status }: AssetSummary) =>
    `${displayName} · ${mediaStatusLabel(status, locale)}`
  return (
    <StudioCard>
      <StudioField
        label={say('episodeNumber')}
        testID={`${id}-number`}
        issueKey={`${issueKey}.number`}
        error={issueOf(`${issueKey}.number`)}
        numeric
        value={String(episode.number)}
        onChange={text => edit({ number: Number(text.replace(/\D/g, '')) })}
        disabled={disabled}
      />
      <StudioField
        label={say('episodeTitle')}
        testID={`${id}-title`}
        issueKey={`${issueKey}.title`}
        error={issueOf(`${issueKey}.title`)}
        value={episode.title}
        onChange={title => edit({ title })}
        disabled={disabled}
      />
      <Choose
        label={say('video')}
        testID={`${id}-video`}
        value={episode.videoAssetId ?? ''}
        options={[
          { value: '', label: say('notLinked') },
          ...assets
            .filter(({ kind }) => kind === 'VIDEO')
            .map(asset => ({ value: asset.id, label: nameOf(asset) })),
        ]}
        onChange={videoAssetId => edit({ videoAssetId: videoAssetId || null })}
        disabled={disabled}
      />
      {assets
        .filter(({ kind }) => kind === 'SUBTITLE')
        .map(asset => (
          <Toggle
            key={asset.id}
            label={nameOf(asset)}
            value={episode.subtitleAssetIds.includes(asset.id)}
            onChange={linked => edit(withSubtitle(episode, asset.id, linked))}
            disabled={disabled}
          />
        ))}
      <StudioField
        label={say('rightsRecord')}
        testID={`${id}-rights`}
        issueKey={`${issueKey}.rightsReference`}
        error={issueOf(`${issueKey}.rightsReference`)}
        value={episode.rightsReference}
        onChange={rightsReference => edit({ rightsReference })}
        disabled={disabled}
      />
      <StudioButton variant="danger" disabled={disabled} onPress={onRemove}>
        {say('removeEpisode')}
      </StudioButton>
    </StudioCard>
  )
}
