import type { Channel } from '@/contract/channels'
import { coreUiLocale } from '@/copy/locales'
import { channels } from '../content/catalog'
import { sampleId } from '../content/sampleId'
import type { SampleChannel } from '../content/types'
import { perWorld } from '../world/perWorld'
import { textFor, type Reader } from './reader'

/** A channel as its team has made it. */
export interface StoredChannel
  extends
    Omit<SampleChannel, 'image' | 'banner'>,
    Pick<Channel, 'translations' | 'autoTranslateMetadata' | 'reviewAutoMetadataTranslations'> {
  /** A picture below media/, or null. */
  image: string | null
  banner: string | null
  profileAssetId: string | null
  bannerAssetId: string | null
  /** The pictures that it began with, by their ids. */
  firstPictures: Readonly<Record<string, string>>
}

/** The sample channels, with what their teams have changed since. */
export const channelsIn = perWorld(() =>
  channels.map((channel): StoredChannel => {
    const profileAssetId = sampleId('asset', channel.slug, 1)
    const bannerAssetId = sampleId('asset', channel.slug, 2)
    const firstPictures = { [profileAssetId]: channel.image, [bannerAssetId]: channel.banner }
    return { ...channel, profileAssetId, bannerAssetId, firstPictures }
  }),
)

/** As viewers read it: in their own language, else in English, else as it was written. */
export function channelText(reader: Reader, channel: StoredChannel, field: 'name' | 'bio'): string {
  const { [field]: written, translations = {} } = channel
  const translated = translations[coreUiLocale(reader.locale)]?.[field]
  return translated || textFor(reader, { ...written, en: translations.en?.[field] || written.en })
}
