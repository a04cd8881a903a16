import { useState } from 'react'
import { useVorda } from '@/client/useVorda'
import type { MetadataTranslationCandidate } from '@/contract/channels'
import type { WorkAsset } from '@/contract/workAssets'
import { slugifyTitle, type WorkMetadata } from '@/contract/workDrafts'
import { message } from '@/copy/message'
import { AssetSelect } from '@/features/creator/AssetSelect'
import { Choose } from '@/features/creator/Choose'
import { LocalizationFields } from '@/features/creator/LocalizationFields'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { useStudioText } from '@/features/creator/useStudioText'
import { detectedMetadataLanguage, type AutoTranslationPolicy } from '@/rules/creator/metadataPreview'
import { artworkUsage } from '@/rules/studio/artworkUsage'
import { FIELD_LABELS } from '@/rules/studio/fieldLabels'
import { autoSlug, borrowedSlug, borrowedSlugNote } from '@/rules/studio/slugs'
import { CreatorRatingField } from './CreatorRatingField'
import { parseDigits } from './parseDigits'
import type { RecordUpdater, IssueMessages } from './formTypes'
import { Keywords } from './Keywords'
import { METADATA_WORDS } from './metadataWords'

interface MetadataProps {
  value: WorkMetadata
  onChange: RecordUpdater<WorkMetadata>
  assets?: readonly WorkAsset[]
  disabled?: boolean
  issues?: IssueMessages
  candidates?: readonly MetadataTranslationCandidate[]
  metadataPolicy?: AutoTranslationPolicy
  /** True when the title has passed its review and can't be changed. */
  titleLocked?: boolean
  /** False for a new work, which can't have texts in other languages yet. Their fields are then hidden. */
  localized?: boolean
}

const NO_ASSETS: readonly WorkAsset[] = []
const NO_ISSUES: IssueMessages = {}

/** Edits the details of a work, such as its title, rating, keywords and pictures. */
export function Metadata({
  value,
  onChange,
  assets = NO_ASSETS,
  disabled = false,
  issues = NO_ISSUES,
  candidates,
  metadataPolicy,
  titleLocked = false,
  localized = true,
}: MetadataProps) {
  const { locale } = useVorda()
  const say = useStudioText(FIELD_LABELS)
  const sayMetadata = useStudioText(METADATA_WORDS)
  // Until the slug is edited, it follows the title. A slug that exists already counts as edited.
  const [slugEdited, setSlugEdited] = useState(value.slug !== '')
  // A random slug for titles that can't be turned into one, such as Korean ones.
  const [fallbackSlug] = useState(borrowedSlug)
  const { title, slug, synopsis, kind, year, genres, tags = [], heroAssetId, posterAssetId } = value
  const edit = (change: Partial<WorkMetadata>) => onChange(metadata => ({ ...metadata, ...change }))
  const poster = assets.find(({ id }) => id === posterAssetId)?.previewUrl

  return (
    <StudioCard>
      <StudioField
        testID="work-title"
        label={say('title')}
        value={title}
        onChange={text => edit({ title: text, ...(!slugEdited && { slug: autoSlug(text, fallbackSlug) }) })}
        issueKey="metadata.title"
        error={issues['metadata.title']}
        disabled={disabled || titleLocked}
      />
      <StudioText muted>
        {message(locale, titleLocked ? 'titleLock.lockedHint' : 'titleLock.openHint')}
      </StudioText>
      <StudioField
        label={say('slug')}
        value={slug}
        onChange={text => {
          setSlugEdited(true)
          edit({ slug: text.toLowerCase() })
        }}
        maxLength={120}
        issueKey="metadata.slug"
        error={issues['metadata.slug']}
        disabled={disabled}
      />
      {!slugEdited && title.trim() !== '' && slugifyTitle(title) === '' && (
        <StudioText muted testID="work-slug-borrowed">
          {borrowedSlugNote(locale)}
        </StudioText>
      )}
      <StudioText muted>{sayMetadata(slugEdited ? 'addressEdited' : 'addressFollows')}</StudioText>
      <StudioField
        multiline
        label={say('synopsis')}
        value={synopsis}
        onChange={text => edit({ synopsis: text })}
        maxLength={20_000}
        issueKey="metadata.synopsis"
        error={issues['metadata.synopsis']}
        disabled={disabled}
      />
      <CreatorRatingField
        value={value}
        onChange={onChange}
        disabled={disabled}
        error={issues['metadata.rating']}
        poster={poster}
      />
      {localized && (
        <LocalizationFields
          prefix="metadata"
          value={value}
          onChange={({ translations, artworkTranslations }) => edit({ translations, artworkTranslations })}
          source={{ title, synopsis, posterAssetId, heroAssetId: heroAssetId ?? posterAssetId }}
          sourceLanguage={detectedMetadataLanguage(candidates)}
          fields={['title', 'synopsis']}
          placements={['posterAssetId', 'heroAssetId']}
          assets={assets}
          disabled={disabled}
          issues={issues}
          candidates={candidates}
          metadataPolicy={metadataPolicy}
        />
      )}
      <Choose
        label={say('kind')}
        value={kind}
        options={[
          { value: 'SERIES', label: sayMetadata('series') },
          { value: 'FILM', label: sayMetadata('film') },
        ]}
        onChange={next => edit({ kind: next === 'FILM' ? 'FILM' : 'SERIES' })}
        disabled={disabled}
      />
      <StudioField
        numeric
        label={say('year')}
        value={String(year)}
        onChange={text => edit({ year: parseDigits(text) })}
        issueKey="metadata.year"
        error={issues['metadata.year']}
        disabled={disabled}
      />
      <Keywords value={{ genres, tags }} onChange={edit} disabled={disabled} issues={issues} />
      <AssetSelect
        kind="IMAGE"
        label={say('heroAssetId')}
        hint={artworkUsage('hero', locale)}
        assets={assets}
        value={heroAssetId}
        onChange={id => edit({ heroAssetId: id })}
        disabled={disabled}
      />
      <AssetSelect
        kind="IMAGE"
        label={say('posterAssetId')}
        hint={artworkUsage('poster', locale)}
        assets={assets}
        value={posterAssetId}
        onChange={id => edit({ posterAssetId: id })}
        disabled={disabled}
      />
    </StudioCard>
  )
}
