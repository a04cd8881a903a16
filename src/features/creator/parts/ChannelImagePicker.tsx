import { useEffect } from 'react'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import type { WorkAsset } from '@/contract/workAssets'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { useToast } from '@/design/toast/useToast'
import { cacheMyChannel, notifyMyChannelChanged } from '@/features/account/MyChannelProvider'
import { artworkPreview } from '@/rules/creator/artworkPreview'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { mediaErrorLabel, mediaStatusLabel } from '@/rules/creator/mediaLabels'
import { AssetSelect } from '../AssetSelect'
import { Feedback } from '../Feedback'
import { StudioButton } from '../StudioButton'
import { StudioCardItem, StudioSection } from '../StudioCard'
import { StudioText } from '../StudioText'
import { Upload } from '../Upload'
import { useStudioText } from '../useStudioText'
import { CHANNEL_IMAGES_WORDS } from './channelImagesWords'
import { ChannelPreview } from './ChannelPreview'
import { useProcessingPoll } from './useProcessingPoll'

interface ChannelImagePickerProps {
  channel: Channel
  reload: () => Promise<void>
}

type Artwork = Pick<Channel, 'profileAssetId' | 'bannerAssetId'>

const forms = createFormStore<Channel, Artwork, Channel>(({ profileAssetId, bannerAssetId }) => ({
  profileAssetId,
  bannerAssetId,
}))

/** Uploads and selects the picture and the banner of a channel. */
export function ChannelImagePicker({ channel, reload }: ChannelImagePickerProps) {
  const say = useStudioText(CHANNEL_IMAGES_WORDS)
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const { id, name, profileAssetId, bannerAssetId, imageUrl, bannerUrl } = channel
  const path = `/api/beta/channels/${encodeURIComponent(id)}` as const
  const files = useRead<'channelAssets'>(viewer ? `${path}/assets` : null)
  useProcessingPoll(files)
  const form = useSavedForm(forms, { name: id, source: channel })
  const { follow } = form
  useEffect(() => follow(channel), [follow, channel])
  const { profileAssetId: chosenAvatarId, bannerAssetId: chosenBannerId } = form.value
  const change = (changes: Partial<Artwork>) => form.change(before => ({ ...before, ...changes }))
  const assets = files.data ?? []

  async function save() {
    const body = form.value
    const savedArtwork = await ask<'channelArtwork'>(`${path}/artwork`, { body, ifLost: 'sendAgain' })
    form.settle(savedArtwork, body)
    await reload()
    cacheMyChannel(savedArtwork)
    notifyMyChannelChanged()
    toast(say('saved'))
  }

  function statusTextOf({ displayName, status, errorCode, kind }: WorkAsset): string {
    const failure = errorCode && mediaErrorLabel(kind, errorCode, BETA_MEDIA_LIMITS, locale)
    return [displayName, mediaStatusLabel(status, locale), failure].filter(Boolean).join(' · ')
  }

  return (
    <StudioSection title={say('channelImages')} description={say('about')}>
      <ChannelPreview
        name={name}
        avatarUrl={artworkPreview(assets, chosenAvatarId, profileAssetId, imageUrl)}
        bannerUrl={artworkPreview(assets, chosenBannerId, bannerAssetId, bannerUrl)}
      />
      <AssetSelect
        label={say('avatar')}
        kind="IMAGE"
        assets={assets}
        value={chosenAvatarId}
        onChange={next => change({ profileAssetId: next })}
      />
      <AssetSelect
        label={say('banner')}
        kind="IMAGE"
        assets={assets}
        value={chosenBannerId}
        onChange={next => change({ bannerAssetId: next })}
      />
      <StudioCardItem>
        <StudioText>{say('uploadImage')}</StudioText>
        <Upload bare kind="IMAGE" url={`${path}/assets`} refresh={files.reload} />
        {assets
          .filter(({ status }) => status !== 'READY')
          .map(asset => (
            <StudioText key={asset.id} muted>
              {statusTextOf(asset)}
            </StudioText>
          ))}
        <StudioButton variant="quiet" onPress={() => void files.reload()}>
          {say('refresh')}
        </StudioButton>
      </StudioCardItem>
      <Feedback error={form.failure ?? files.error} />
      <StudioButton variant="primary" disabled={form.busy} onPress={() => void form.run(save)}>
        {say('saveArtwork')}
      </StudioButton>
    </StudioSection>
  )
}
