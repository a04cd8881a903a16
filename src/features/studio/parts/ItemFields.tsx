import { useVorda } from '@/client/useVorda'
import { AssetSelect } from '@/features/creator/AssetSelect'
import { LocalizationFields } from '@/features/creator/LocalizationFields'
import { StudioField } from '@/features/creator/StudioField'
import { useStudioText } from '@/features/creator/useStudioText'
import { detectedMetadataLanguage } from '@/rules/creator/metadataPreview'
import type { Phrase } from '@/rules/phrase'
import { artworkUsage } from '@/rules/studio/artworkUsage'
import { itemTranslationPolicy, type EpisodeInDraft, type ItemFormProps, type VideoInDraft } from './itemForm'

type Shared = Pick<
  EpisodeInDraft & VideoInDraft,
  'title' | 'description' | 'videoAssetId' | 'thumbnailAssetId' | 'translations' | 'artworkTranslations'
>

interface ItemFieldsProps {
  form: ItemFormProps
  item: EpisodeInDraft | VideoInDraft
  subject: 'EPISODE' | 'VIDEO'
  /** The start of the issue keys, such as "episodes.2". */
  prefix: string
  /** The start of the test ids. */
  testID: string
  words: Readonly<Record<'title' | 'description' | 'video' | 'thumbnail', Phrase>>
  onEdit: (change: Partial<Shared>) => void
}

/** Edits what episodes and videos have in common: texts, video file and thumbnail. */
export function ItemFields({ form, item, subject, prefix, testID, words, onEdit }: ItemFieldsProps) {
  const { locale } = useVorda()
  const say = useStudioText(words)
  const { assets, disabled, issues } = form
  const { title, description, thumbnailAssetId } = item
  const translationCandidates = form.candidates.filter(
    ({ subjectType, subjectId }) => subjectType === subject && subjectId === item.id,
  )
  const isEpisode = subject === 'EPISODE'
  return (
    <>
      <StudioField
        testID={`${testID}-title`}
        label={say('title')}
        value={title}
        onChange={text => onEdit({ title: text })}
        issueKey={`${prefix}.title`}
        error={issues[`${prefix}.title`]}
        disabled={disabled}
      />
      <StudioField
        multiline
        testID={`${testID}-description`}
        label={say('description')}
        value={description}
        onChange={text => onEdit({ description: text })}
        maxLength={20_000}
        issueKey={`${prefix}.description`}
        error={issues[`${prefix}.description`]}
        disabled={disabled}
      />
      <AssetSelect
        kind="VIDEO"
        testID={`${testID}-${isEpisode ? 'video' : 'asset'}`}
        label={say('video')}
        assets={assets}
        value={item.videoAssetId}
        onChange={id => onEdit({ videoAssetId: id })}
        disabled={disabled}
      />
      <LocalizationFields
        prefix={prefix}
        value={item}
        onChange={({ translations, artworkTranslations }) => onEdit({ translations, artworkTranslations })}
        source={{ title, description, thumbnailAssetId }}
        sourceLanguage={detectedMetadataLanguage(translationCandidates)}
        fields={['title', 'description']}
        placements={['thumbnailAssetId']}
        assets={assets}
        disabled={disabled}
        issues={issues}
        candidates={translationCandidates}
        metadataPolicy={itemTranslationPolicy(form, item)}
      />
      <AssetSelect
        kind="IMAGE"
        testID={`${testID}-thumbnail`}
        label={say('thumbnail')}
        hint={artworkUsage(isEpisode ? 'thumbnail' : 'videoThumbnail', locale)}
        assets={assets}
        value={thumbnailAssetId}
        onChange={id => onEdit({ thumbnailAssetId: id })}
        disabled={disabled}
      />
    </>
  )
}
