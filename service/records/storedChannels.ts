import type { Channel } from '@/contract/channels'
import { coreUiLocale } from '@/copy/locales'
import { channels } from '../content/catalog'
import { sampleId } from '../content/sampleId'
import type { SampleChannel } from '../content/types'
import { perWorld } from '../world/perWorld'
import { textFor, type Reader } from './reader'

/** A channel with the changes that its team has made. */
export interface StoredChannel
  extends
    Omit<SampleChannel, 'image' | 'banner'>,
    Pick<Channel, 'translations' | 'autoTranslateMetadata' | 'reviewAutoMetadataTranslations'> {
  /** Path below media/, or null. */
  image: string | null
  banner: string | null
  profileAssetId: string | null
  bannerAssetId: string | null
  /** Paths of the sample pictures below media/, by asset id. */
  samplePictures: Readonly<Record<string, string>>
}

/**
 * The sample channels, with the changes that their teams have made, and the channels that creators have
 * added.
 */
export const channelsIn = perWorld(() =>
  channels.map((channel): StoredChannel => {
    const profileAssetId = sampleId('asset', channel.slug, 1)
    const bannerAssetId = sampleId('asset', channel.slug, 2)
    const samplePictures = { [profileAssetId]: channel.image, [bannerAssetId]: channel.banner }
    return { ...channel, profileAssetId, bannerAssetId, samplePictures }
  }),
)

/**
 * Returns a channel's name or description in the reader's language, or in English if it has no translation.
 */
export function channelText(reader: Reader, channel: StoredChannel, field: 'name' | 'bio'): string {
  const { [field]: originalText, translations = {} } = channel
  const translatedText = translations[coreUiLocale(reader.locale)]?.[field]
  return (
    translatedText || textFor(reader, { ...originalText, en: translations.en?.[field] || originalText.en })
  )
}
