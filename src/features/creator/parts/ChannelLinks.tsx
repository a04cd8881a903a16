import type { Channel } from '@/contract/channels'
import { editedItem, itemKey } from '../itemKeys'
import { StudioButton } from '../StudioButton'
import { StudioCardItem } from '../StudioCard'
import { StudioField } from '../StudioField'
import { useStudioText } from '../useStudioText'
import { CHANNEL_FORM_WORDS } from './channelFormWords'

const MAX_LINKS = 5

type Link = Channel['links'][number]

interface ChannelLinksProps {
  links: readonly Link[]
  onChange: (links: Link[]) => void
  /** Returns the error message of a field. */
  issueOf: (key: string) => string | undefined
  /** True when no link can be changed. */
  locked: boolean
  /** True when no link can be added. */
  addingLocked: boolean
}

/** Edits the links that a channel's page shows. */
export function ChannelLinks({ links, onChange, issueOf, locked, addingLocked }: ChannelLinksProps) {
  const say = useStudioText(CHANNEL_FORM_WORDS)
  const changeLink = (index: number, changes: Partial<Link>) =>
    onChange(links.map((link, at) => (at === index ? editedItem(link, changes) : link)))
  return (
    <>
      {links.map((link, index) => (
        <StudioCardItem key={itemKey(link)}>
          <StudioField
            label={say('linkLabel')}
            value={link.label}
            onChange={label => changeLink(index, { label })}
            issueKey={`links.${index}.label`}
            error={issueOf(`links.${index}.label`)}
            disabled={locked}
          />
          <StudioField
            label={say('url')}
            value={link.url}
            onChange={url => changeLink(index, { url })}
            issueKey={`links.${index}.url`}
            error={issueOf(`links.${index}.url`)}
            maxLength={2000}
            disabled={locked}
          />
          <StudioButton
            variant="danger"
            disabled={locked}
            onPress={() => onChange(links.filter((_, at) => at !== index))}
          >
            {say('removeLink')}
          </StudioButton>
        </StudioCardItem>
      ))}
      <StudioButton
        compact
        disabled={addingLocked || links.length >= MAX_LINKS}
        onPress={() => onChange([...links, { label: '', url: '' }])}
      >
        {say('addLink')}
      </StudioButton>
    </>
  )
}
