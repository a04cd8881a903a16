import type { Channel } from '@/contract/channels'
import type { ChannelInput } from '@/contract/communityInputs'

const HANDLE = /^[a-z0-9]+(?:[-_][a-z0-9]+)*$/

type Edited = Pick<
  Channel,
  | 'name'
  | 'handle'
  | 'bio'
  | 'links'
  | 'translations'
  | 'autoTranslateMetadata'
  | 'reviewAutoMetadataTranslations'
>

/**
 * Returns the initial values of a channel's form. A setting that was never changed is left out, so that the
 * service uses its default.
 */
export function initialChannelInput(channel?: Edited): ChannelInput {
  const { name = '', handle = '', bio = '', links = [] } = channel ?? {}
  const { translations, autoTranslateMetadata, reviewAutoMetadataTranslations } = channel ?? {}
  return {
    name,
    handle,
    bio,
    links: links.map(({ label, url }) => ({ label, url })),
    ...(translations && { translations }),
    ...(autoTranslateMetadata !== undefined && { autoTranslateMetadata }),
    ...(reviewAutoMetadataTranslations !== undefined && { reviewAutoMetadataTranslations }),
  }
}

/** Returns whether the form can be sent. The request's schema checks the values more strictly. */
export const isChannelInputFilled = ({ name, handle, links = [] }: ChannelInput): boolean =>
  name.trim() !== '' &&
  handle.length >= 2 &&
  HANDLE.test(handle) &&
  links.every(({ label, url }) => label.trim() !== '' && url.startsWith('https://'))
