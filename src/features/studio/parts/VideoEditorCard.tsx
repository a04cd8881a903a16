import { useVorda } from '@/client/useVorda'
import { formatNumber } from '@/copy/format'
import { Choose } from '@/features/creator/Choose'
import { editedItem, isItemAt } from '@/features/creator/itemKeys'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioSection } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { contentTerm, SPECIAL_KINDS, specialKindLabel } from '@/rules/episodes/episodeNames'
import { numberedEpisodeTitle } from '@/rules/episodes/watchOrder'
import { DEFAULT_EPISODE_PRICE, EPISODE_PRICE_MAX, EPISODE_PRICE_MIN } from '@/contract/episodePrice'
import {
  keepSpecialLinks,
  shortRelatedFields,
  shortRelatedValue,
  shortSpecialValue,
} from '@/rules/studio/shortLinks'
import { AdultContentField, InheritedAdultContentNote } from './AdultContentField'
import { parseDigits } from './parseDigits'
import { ItemFields } from './ItemFields'
import type { DraftItems, ItemFormProps, VideoInDraft } from './itemForm'
import { EDITOR_ITEM_WORDS } from './editorItemWords'

const WORDS = {
  title: EDITOR_ITEM_WORDS.videoTitle,
  description: EDITOR_ITEM_WORDS.videoDescription,
  video: EDITOR_ITEM_WORDS.videoFile,
  thumbnail: EDITOR_ITEM_WORDS.videoThumbnail,
}

interface VideoProps {
  form: ItemFormProps
  draft: DraftItems
  index: number
  video: VideoInDraft
  edit: (change: Partial<VideoInDraft>) => void
}

/**
 * Returns the episodes and specials that a video can link to. Unsaved ones are left out, because they have no
 * id yet.
 */
function useLinkTargets({ episodes, videos }: DraftItems) {
  const { locale } = useVorda()
  return {
    episodes: episodes.flatMap(({ id, number, title }) =>
      id ? { value: id, label: numberedEpisodeTitle(number, title, locale) } : [],
    ),
    specials: videos.flatMap(({ id, kind, specialKind, title }) =>
      id && kind === 'SPECIAL'
        ? {
            value: shortSpecialValue(id),
            label: [
              contentTerm('specials', locale),
              specialKindLabel(specialKind ?? 'BEHIND', locale),
              title,
            ].join(' · '),
          }
        : [],
    ),
  }
}

/** Sets the price of a special and the episode after which it is listed. */
function SpecialFields({ form: { disabled, issues }, draft, index, video, edit }: VideoProps) {
  const { locale } = useVorda()
  const say = useStudioText(EDITOR_ITEM_WORDS)
  const { episodes } = useLinkTargets(draft)
  const { priceCoins = null } = video
  const paid = video.free === false
  const formatCoins = (value: number) => formatNumber(value, locale)
  return (
    <>
      <Toggle
        testID={`video-${index}-paid`}
        label={say('paidSpecial')}
        value={paid}
        onChange={on => edit({ free: !on, priceCoins: on ? (priceCoins ?? DEFAULT_EPISODE_PRICE) : null })}
        disabled={disabled}
      />
      {paid && (
        <>
          <StudioField
            numeric
            testID={`video-${index}-price`}
            label={say('price')}
            value={priceCoins === null ? '' : String(priceCoins)}
            onChange={text => edit({ priceCoins: text === '' ? null : parseDigits(text) })}
            issueKey={`videos.${index}.priceCoins`}
            error={issues[`videos.${index}.priceCoins`]}
            disabled={disabled}
          />
          <StudioText muted testID={`video-${index}-price-range`}>
            {say('priceRange', { min: formatCoins(EPISODE_PRICE_MIN), max: formatCoins(EPISODE_PRICE_MAX) })}
          </StudioText>
        </>
      )}
      <Choose
        testID={`video-${index}-after`}
        label={say('place')}
        value={video.afterEpisodeId ?? ''}
        options={[{ value: '', label: say('notPlaced') }, ...episodes]}
        onChange={id => edit({ afterEpisodeId: id || null })}
        issueKey={`videos.${index}.afterEpisodeId`}
        error={issues[`videos.${index}.afterEpisodeId`]}
        disabled={disabled}
      />
    </>
  )
}

function RelatedItemField({ form: { disabled, issues }, draft, index, video, edit }: VideoProps) {
  const say = useStudioText(EDITOR_ITEM_WORDS)
  const { episodes, specials } = useLinkTargets(draft)
  return (
    <Choose
      testID={`video-${index}-episode`}
      label={say('related')}
      value={shortRelatedValue(video)}
      options={[{ value: '', label: say('wholeWork') }, ...episodes, ...specials]}
      onChange={value => edit(shortRelatedFields(value))}
      issueKey={`videos.${index}.episodeId`}
      error={issues[`videos.${index}.episodeId`]}
      disabled={disabled}
    />
  )
}

/** Edits a trailer, special or short. Specials and shorts are numbered separately. */
export function VideoEditorCard({ form, draft, index }: Pick<VideoProps, 'form' | 'draft' | 'index'>) {
  const { config, locale } = useVorda()
  const say = useStudioText(EDITOR_ITEM_WORDS)
  const { onChange, disabled, issues } = form
  const video = draft.videos[index]
  if (!video) return null
  const { kind, specialKind, adult = null } = video
  const isSpecial = kind === 'SPECIAL'
  const testID = `video-${index}`
  const numberInKind = draft.videos.slice(0, index + 1).filter(other => other.kind === kind).length

  const edit = (change: Partial<VideoInDraft>) =>
    onChange(before => ({
      ...before,
      videos: before.videos.map((item, at) => (at === index ? editedItem(item, change) : item)),
    }))
  /**
   * Checks the position, because a double tap would otherwise remove the next video too. `keepSpecialLinks`
   * clears the links of shorts to a special that was removed.
   */
  const remove = () =>
    onChange(before =>
      isItemAt(before.videos, index, video)
        ? { ...before, videos: keepSpecialLinks(before.videos.filter((_, at) => at !== index)) }
        : before,
    )

  const kindLabel = specialKindLabel(specialKind ?? 'BEHIND', locale)
  const titles = {
    TRAILER: say('trailer'),
    SPECIAL: `${contentTerm('specials', locale)} ${numberInKind} · ${kindLabel}`,
    CLIP: `${contentTerm('shorts', locale)} ${numberInKind}`,
  }
  const videoProps: VideoProps = { form, draft, index, video, edit }
  return (
    <StudioSection title={titles[kind]} titleID={`${testID}-label`}>
      {isSpecial && (
        <Choose
          testID={`${testID}-special-kind`}
          label={say('specialKind')}
          value={specialKind ?? 'BEHIND'}
          options={SPECIAL_KINDS.map(value => ({ value, label: specialKindLabel(value, locale) }))}
          onChange={value => edit({ specialKind: SPECIAL_KINDS.find(kindOption => kindOption === value) })}
          issueKey={`videos.${index}.specialKind`}
          error={issues[`videos.${index}.specialKind`]}
          disabled={disabled}
        />
      )}
      <ItemFields
        form={form}
        item={video}
        subject="VIDEO"
        prefix={`videos.${index}`}
        testID={testID}
        words={WORDS}
        onEdit={edit}
      />
      {kind === 'CLIP' ? (
        <InheritedAdultContentNote testID={`${testID}-adult`} />
      ) : (
        <AdultContentField
          testID={`${testID}-adult`}
          value={adult}
          onChange={next => edit({ adult: next })}
          disabled={disabled}
        />
      )}
      {isSpecial && config?.episodeSpecials && <SpecialFields {...videoProps} />}
      {kind === 'CLIP' && <RelatedItemField {...videoProps} />}
      <StudioText muted>{say('saveToLink')}</StudioText>
      <StudioButton variant="danger" disabled={disabled} onPress={remove}>
        {say('removeVideo')}
      </StudioButton>
    </StudioSection>
  )
}
