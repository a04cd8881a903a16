import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { isUnanswered } from '@/client/http/ClientError'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { Channel } from '@/contract/channels'
import { CREATOR_TERMS_VERSION, type ChannelInput } from '@/contract/communityInputs'
import { message } from '@/copy/message'
import { appLine } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { theme } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { notifyMyChannelChanged } from '@/features/account/MyChannelProvider'
import { channelBody, channelBodyFilled } from '@/rules/creator/channelForm'
import { detectedMetadataLanguage } from '@/rules/creator/metadataPreview'
import { ChannelTermsAgreed, ChannelTermsCheck, ExclusiveInquiry } from './ChannelTerms'
import { Feedback } from './Feedback'
import { LocalizationFields } from './LocalizationFields'
import { MetadataTranslationControls } from './MetadataTranslationControls'
import { CHANNEL_FORM_WORDS } from './parts/channelFormWords'
import { saveChannel } from './parts/saveChannel'
import { StudioButton } from './StudioButton'
import { StudioSection } from './StudioCard'
import { StudioField } from './StudioField'
import { useFieldIssues } from './useFieldIssues'
import { useLeaveGuard } from './useLeaveGuard'

const MOST_LINKS = 5

type Link = Channel['links'][number]

interface ChannelFormProps {
  /** The channel to edit; without one the form creates a channel. */
  initial?: Channel
  /** Gets the channel after each save. What it fails with shows in the form. */
  onSaved: (channel: Channel) => unknown
}

/** Creates a channel or edits what viewers read of one. */
export function ChannelForm({ initial, onSaved }: ChannelFormProps) {
  const say = useWords(CHANNEL_FORM_WORDS)
  const { viewer, locale } = useVorda()
  const toast = useToast()
  const viewerId = viewer?.id ?? null
  const [body, setBody] = useState<ChannelInput>(() => channelBody(initial))
  const [saved, setSaved] = useState(() => JSON.stringify(body))
  const [termsTicked, setTermsTicked] = useState(false)
  const [busy, setBusy] = useState(false)
  /** A second tap may come before the first has been drawn. */
  const saving = useRef(false)
  /** Only while the request itself runs: what the host does afterwards may lead away. */
  const [sending, setSending] = useState(false)
  const [unanswered, setUnanswered] = useState(false)
  const [error, setError] = useState<unknown>(null)
  const [created, setCreated] = useState<Channel | null>(null)

  const creating = !initial
  const terms = useRead<'creatorTerms'>(creating && viewerId ? '/api/beta/creator-terms' : null, viewerId)
  const termsAgreed = Boolean(terms.data?.creatorTermsVersion)
  const termsSettled = Boolean(terms.data ?? terms.error)
  const maySave = !creating || created !== null || termsAgreed || (termsSettled && termsTicked)
  const locked = busy || created !== null
  /** After its creation a channel is edited elsewhere, so nothing more of this form is sent. */
  const linksClosed = created !== null || (creating && busy)
  useLeaveGuard(sending || JSON.stringify(body) !== saved)

  const issueOf = useFieldIssues(busy ? null : error, body)

  const { links = [] } = body
  const change = (news: Partial<ChannelInput>) => setBody(current => ({ ...current, ...news }))
  const changeLink = (index: number, news: Partial<Link>) =>
    change({ links: links.map((link, at) => (at === index ? { ...link, ...news } : link)) })

  async function send(): Promise<Channel> {
    if (created) return created
    setSending(true)
    const sent = creating && !termsAgreed ? { ...body, creatorTermsVersion: CREATOR_TERMS_VERSION } : body
    const channel = await saveChannel({
      id: initial?.id ?? null,
      body: sent,
      expectedViewer: viewerId,
      unanswered,
    })
    if (creating) setCreated(channel)
    setSaved(JSON.stringify(body))
    setSending(false)
    return channel
  }

  async function saveAndTell() {
    await onSaved(await send())
    notifyMyChannelChanged()
    if (!creating) toast(say('savedMessage'))
  }

  async function save() {
    if (saving.current) return
    if (!channelBodyFilled(body)) return setError(say('incomplete'))
    if (!maySave) return
    saving.current = true
    setBusy(true)
    setError(null)
    await saveAndTell().catch((failure: unknown) => {
      setError(failure)
      setUnanswered(creating && isUnanswered(failure))
    })
    saving.current = false
    setSending(false)
    setBusy(false)
  }

  const title = creating ? say('newChannel') : say('channelDetails')

  const candidates = initial?.metadataTranslationCandidates
  const labelOfSave = created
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
        sourceLanguage={detectedMetadataLanguage(candidates)}
        fields={['name', 'bio']}
        prefix=""
        disabled={locked}
        candidates={candidates?.filter(
          ({ subjectType, subjectId }) => subjectType === 'CREATOR' && subjectId === initial?.id,
        )}
        metadataPolicy={{
          autoTranslateMetadata: initial?.autoTranslateMetadata,
          reviewAutoMetadataTranslations: initial?.reviewAutoMetadataTranslations,
          published: !creating,
          currentSource: initial?.name === body.name && initial.bio === body.bio,
        }}
      />
      {links.map(({ label, url }, index) => (
        <View key={index} style={styles.link}>
          <StudioField
            label={say('linkLabel')}
            value={label}
            onChange={next => changeLink(index, { label: next })}
            issueKey={`links.${index}.label`}
            error={issueOf(`links.${index}.label`)}
            disabled={linksClosed}
          />
          <StudioField
            label={say('url')}
            value={url}
            onChange={next => changeLink(index, { url: next })}
            issueKey={`links.${index}.url`}
            error={issueOf(`links.${index}.url`)}
            maxLength={2000}
            disabled={linksClosed}
          />
          <StudioButton
            variant="danger"
            disabled={linksClosed}
            onPress={() => change({ links: links.filter((_, at) => at !== index) })}
          >
            {say('removeLink')}
          </StudioButton>
        </View>
      ))}
      <StudioButton
        compact
        disabled={linksClosed || busy || links.length >= MOST_LINKS}
        onPress={() => change({ links: [...links, { label: '', url: '' }] })}
      >
        {say('addLink')}
      </StudioButton>
      {creating && termsAgreed && <ChannelTermsAgreed />}
      {creating && !termsAgreed && termsSettled && (
        <ChannelTermsCheck checked={termsTicked} onChange={setTermsTicked} disabled={locked} />
      )}
      {creating && <ExclusiveInquiry />}
      <Feedback error={error} />
      <KButton
        size="l"
        variant="primary"
        testID="channel-save"
        loading={busy || (creating && !created && !termsSettled)}
        disabled={!maySave && termsSettled}
        onPress={() => void save()}
        layout={styles.save}
      >
        {message(locale, labelOfSave)}
      </KButton>
    </StudioSection>
  )
}

const styles = StyleSheet.create({
  link: {
    gap: theme.space[12],
    paddingTop: theme.space[14],
    borderTopWidth: appLine.width,
    borderTopColor: appLine.color,
  },
  save: { alignSelf: 'stretch' },
})
