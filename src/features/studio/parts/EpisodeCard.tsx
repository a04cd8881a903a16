import { editedItem, isItemAt } from '@/features/creator/itemKeys'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioSection } from '@/features/creator/StudioCard'
import { StudioField } from '@/features/creator/StudioField'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { removeEpisode } from '@/rules/studio/workDraft'
import { AdultContentField } from './AdultContentField'
import { parseDigits } from './parseDigits'
import { ItemFields } from './ItemFields'
import type { EpisodeInDraft, ItemFormProps } from './itemForm'
import { EDITOR_ITEM_WORDS } from './editorItemWords'
import { ReleaseSchedule } from './ReleaseSchedule'

const WORDS = {
  title: EDITOR_ITEM_WORDS.episodeTitle,
  description: EDITOR_ITEM_WORDS.episodeDescription,
  video: EDITOR_ITEM_WORDS.episodeVideo,
  thumbnail: EDITOR_ITEM_WORDS.episodeThumbnail,
}

interface EpisodeCardProps {
  form: ItemFormProps
  episode: EpisodeInDraft
  index: number
}

export function EpisodeCard({ form, episode, index }: EpisodeCardProps) {
  const say = useStudioText(EDITOR_ITEM_WORDS)
  const { onChange, disabled, issues } = form
  const { number, free, adult = null, releaseAt } = episode
  const prefix = `episodes.${index}`
  const testID = `episode-${index}`
  // The trailer has the number 0 and is always free.
  const isPaid = number > 0 && !free

  const edit = (change: Partial<EpisodeInDraft>) =>
    onChange(draft => ({
      ...draft,
      episodes: draft.episodes.map((item, at) => (at === index ? editedItem(item, change) : item)),
    }))
  /** Checks the position, because a double tap would otherwise remove the next episode too. */
  const remove = () =>
    onChange(draft => (isItemAt(draft.episodes, index, episode) ? removeEpisode(draft, index) : draft))

  return (
    <StudioSection title={say('episode', { number })}>
      <StudioField
        numeric
        testID={`${testID}-number`}
        label={say('number')}
        value={String(number)}
        onChange={text => edit({ number: parseDigits(text) })}
        issueKey={`${prefix}.number`}
        error={issues[`${prefix}.number`]}
        disabled={disabled}
      />
      <ItemFields
        form={form}
        item={episode}
        subject="EPISODE"
        prefix={prefix}
        testID={testID}
        words={WORDS}
        onEdit={edit}
      />
      <AdultContentField
        testID={`${testID}-adult`}
        value={adult}
        onChange={next => edit({ adult: next })}
        disabled={disabled}
      />
      <Toggle
        testID={`${testID}-paid`}
        label={say('paidEpisode')}
        value={isPaid}
        onChange={paid => edit({ free: !paid })}
        disabled={disabled || number === 0}
      />
      <ReleaseSchedule
        value={releaseAt}
        onChange={next => edit({ releaseAt: next })}
        issueKey={`${prefix}.releaseAt`}
        error={issues[`${prefix}.releaseAt`]}
        disabled={disabled}
      />
      <StudioButton variant="danger" disabled={disabled} onPress={remove}>
        {say('removeEpisode')}
      </StudioButton>
    </StudioSection>
  )
}
