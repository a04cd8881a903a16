import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { Channel } from '@/contract/channels'
import { CREATOR_TERMS_VERSION, type CreateChannelInput } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { createFormStore } from '@/design/forms/createFormStore'
import { useSavedForm } from '@/design/forms/useSavedForm'
import { KButton } from '@/design/kit/KButton'
import { useToast } from '@/design/toast/useToast'
import { cacheMyChannel, notifyMyChannelChanged } from '@/features/account/MyChannelProvider'
import { initialChannelInput, isChannelInputFilled } from '@/rules/creator/channelForm'
import { detectedMetadataLanguage } from '@/rules/creator/metadataPreview'
import { Feedback } from './Feedback'
import { LocalizationFields } from './LocalizationFields'
import { MetadataTranslationControls } from './MetadataTranslationControls'
import { CHANNEL_FORM_WORDS } from './parts/channelFormWords'
import { ChannelLinks } from './parts/ChannelLinks'
import { ChannelTermsAgreed, ChannelTermsCheck, ExclusiveInquiry } from './parts/ChannelTerms'
import { saveChannel } from './parts/saveChannel'
import { useFieldIssues } from './parts/useFieldIssues'
import { StudioSection } from './StudioCard'
import { StudioField } from './StudioField'
import { useStudioText } from './useStudioText'

interface ChannelFormProps {
  /** The channel to edit. Without it, the form creates a channel. */
  initial?: Channel
  /** Called after each save. If `onSaved` fails, the form shows the error. */
  onSaved: (channel: Channel) => unknown
  /** Called after `onSaved`, to open the next page, unless the viewer has left the form. */
  openNextPage?: (channel: Channel) => void
}

const forms = createFormStore<Channel | null, CreateChannelInput, Channel>(channel =>
  initialChannelInput(channel ?? undefined),
)

/** Creates a channel, or edits the texts and links of an existing one. */
export function ChannelForm({ initial, onSaved, openNextPage }: ChannelFormProps) {
  const say = useStudioText(CHANNEL_FORM_WORDS)
  const { viewer, locale, refresh } = useVorda()
  const ask = useAsk()
  const toast = useToast()
  const form = useSavedForm(forms, { name: initial?.id ?? 'new', source: initial ?? null })
  const { value: body, busy, failure, follow } = form
  // Updates the form when a newer version of the channel has loaded, such as after an edit on another device.
  useEffect(() => {
    if (initial) follow(initial)
  }, [initial, follow])

  const creating = !initial
  // The channel that an earlier press created. If `onSaved` failed afterwards, another press calls it again
  // without creating a second channel.
  const createdChannel = creating && form.source
  const terms = useRead<'creatorTerms'>(creating && viewer ? '/api/beta/creator-terms' : null)
  const termsAgreed = Boolean(terms.data?.creatorTermsVersion)
  const termsSettled = Boolean(terms.data ?? terms.error)
  const termsTicked = body.creatorTermsVersion !== undefined
  const maySave = !creating || createdChannel || termsAgreed || (termsSettled && termsTicked)
  const locked = busy || Boolean(createdChannel)
  // Locks the links of a new channel once the channel is being created, because later changes would not be
  // saved. The links of an existing channel can be edited during a save, and the next save includes them.
  const linksLocked = Boolean(createdChannel) || (creating && busy)
  const issueOf = useFieldIssues(failure, body)

  const { links = [] } = body
  const setBody = (next: CreateChannelInput) => form.change(() => next)
  const change = (changes: Partial<CreateChannelInput>) =>
    form.change(current => ({ ...current, ...changes }))

  function send(): Promise<Channel> {
    const { sendOnce } = form
    // Viewers who accepted the terms earlier don't accept them again, even if the box was ticked.
    const sentBody = termsAgreed ? { ...body, creatorTermsVersion: undefined } : body
    const request = saveChannel({ ask, id: initial?.id ?? null, body: sentBody, sendOnce })
    // Even a failed request may have created the channel, so `notifyMyChannelChanged` always runs.
    return request.then(cacheMyChannel).finally(notifyMyChannelChanged)
  }

  async function saveAndNotify() {
    const channel = createdChannel || (await send())
    // The input is saved now, so the viewer can leave without a confirmation while `onSaved` runs.
    form.settle(channel, body)
    // The first channel makes the viewer a creator, so the viewer's data is loaded again.
    if (creating) void refresh()
    await onSaved(channel)
    if (!creating) toast(say('savedMessage'))
    return channel
  }

  function save() {
    if (!isChannelInputFilled(body)) form.refuse(say('incomplete'))
    else if (maySave) void form.run(saveAndNotify, openNextPage)
  }

  const title = creating ? say('newChannel') : say('channelDetails')

  const translationCandidates = initial?.metadataTranslationCandidates
  const saveLabelKey = createdChannel
    ? 'channelForm.openCreatedChannel'
    : creating
      ? 'channelForm.createChannel'
      : 'channelForm.saveChannel'

  return (
    <StudioSection title={title} description={say('about')}>
      <StudioField
        label={say('channelName')}
        value={body.name}
        onChange={name => change({ name })}
        issueKey="name"
        error={issueOf('name')}
        maxLength={100}
        disabled={locked}
      />
      <StudioField
        label={say('handle')}
        value={body.handle}
        onChange={handle => change({ handle: handle.toLowerCase() })}
        issueKey="handle"
        error={issueOf('handle')}
        maxLength={60}
        disabled={locked}
      />
      <StudioField
        label={say('bio')}
        value={body.bio ?? ''}
        onChange={bio => change({ bio })}
        issueKey="bio"
        error={issueOf('bio')}
        maxLength={2000}
        multiline
        disabled={locked}
      />
      <MetadataTranslationControls value={body} onChange={setBody} disabled={locked} />
      <LocalizationFields
        value={body}
        onChange={setBody}
        source={{ name: body.name, bio: body.bio }}
        sourceLanguage={detectedMetadataLanguage(translationCandidates)}
        fields={['name', 'bio']}
        prefix=""
        disabled={locked}
        candidates={translationCandidates?.filter(
          ({ subjectType, subjectId }) => subjectType === 'CREATOR' && subjectId === initial?.id,
        )}
        metadataPolicy={{
          autoTranslateMetadata: initial?.autoTranslateMetadata,
          reviewAutoMetadataTranslations: initial?.reviewAutoMetadataTranslations,
          published: !creating,
          currentSource: initial?.name === body.name && initial.bio === body.bio,
        }}
      />
      <ChannelLinks
        links={links}
        onChange={next => change({ links: next })}
        issueOf={issueOf}
        locked={linksLocked}
        addingLocked={linksLocked || busy}
      />
      {creating && termsAgreed && <ChannelTermsAgreed />}
      {creating && !termsAgreed && termsSettled && (
        <ChannelTermsCheck
          checked={termsTicked}
          onChange={ticked => change({ creatorTermsVersion: ticked ? CREATOR_TERMS_VERSION : undefined })}
          disabled={locked}
        />
      )}
      {creating && <ExclusiveInquiry />}
      <Feedback error={failure} />
      <KButton
        size="l"
        variant="primary"
        testID="channel-save"
        loading={busy || (creating && !createdChannel && !termsSettled)}
        disabled={!maySave && termsSettled}
        onPress={save}
        layout={styles.save}
      >
        {message(locale, saveLabelKey)}
      </KButton>
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  save: { alignSelf: 'stretch' },
})
