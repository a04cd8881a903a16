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
  /**
   * Called with a function that edits the latest episodes. Pass the same `onEdit` at each render. Otherwise
   * all episodes would render again at each typed letter.
   */
  onEdit: (edit: (episodes: readonly EpisodeManifestItem[]) => EpisodeManifestItem[]) => void
  disabled: boolean
  /** Returns the error message of a field. */
  issueOf: (key: string) => string | undefined
}

/** Edits the episodes of a submission, with the files and the rights of each. */
export function EpisodeManifestForm({
  episodes,
  assets,
  onEdit,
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
          index={index}
          assets={assets}
          issueOf={issueOf}
          disabled={disabled}
          onEdit={onEdit}
        />
      ))}
      <StudioButton disabled={disabled} onPress={() => onEdit(withNextEpisode)}>
        {say('addEpisode')}
      </StudioButton>
    </StudioSection>
  )
}

interface EpisodeProps extends Omit<EpisodeManifestFormProps, 'episodes'> {
  episode: EpisodeManifestItem
  index: number
}

function Episode({ episode, index, assets, onEdit, disabled, issueOf }: EpisodeProps) {
  const say = useStudioText(EPISODE_MANIFEST_WORDS)
  const { locale } = useVorda()
  const id = `submission-episode-${index}`
  const issueKey = `episodeManifest.${index}`
  const key = itemKey(episode)
  const edit = (change: Partial<EpisodeManifestItem>) =>
    onEdit(episodes => episodes.map(item => (itemKey(item) === key ? editedItem(item, change) : item)))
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
      <StudioButton
        variant="danger"
        disabled={disabled}
        onPress={() => onEdit(episodes => episodes.filter(item => itemKey(item) !== key))}
      >
        {say('removeEpisode')}
      </StudioButton>
    </StudioCard>
  )
}
