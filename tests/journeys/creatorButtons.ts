import { readFileSync } from 'node:fs'
import path from 'node:path'
import { ask } from '@/client/ask'
import { createIdempotentSend, type IdempotentSend } from '@/client/createIdempotentSend'
import type { PromoLink } from '@/contract/attribution'
import type { Channel } from '@/contract/channels'
import { CREATOR_TERMS_VERSION, type CreateChannelInput } from '@/contract/communityInputs'
import type { StudioWork } from '@/contract/studioWorks'
import type { Submission } from '@/contract/submissions'
import type { WorkMetadata } from '@/contract/workDrafts'
import { episodePromoLinks, findOrCreatePromoPath } from '@/features/attribution/promoLinks'
import { saveChannel } from '@/features/creator/parts/saveChannel'
import { sendFile } from '@/features/creator/parts/sendFile'
import { saveSubmission, submitForReview } from '@/features/creator/parts/submissionRequests'
import { saveEpisodePrice } from '@/features/studio/parts/saveEpisodePrice'
import { createWork, saveDraft, runWorkStep, type DraftVersion } from '@/features/studio/parts/workRequests'
import { setFileContent } from '@/platform/picker/fake'
import { initialChannelInput } from '@/rules/creator/channelForm'
import { initialSubmissionForm, type SubmissionForm } from '@/rules/creator/initialSubmissionForm'
import { initialMetadata, type WorkDraft } from '@/rules/studio/workDraft'
import { sampleId } from '../../service/content/sampleId'
import type { Button } from './buttonTest'
import { startUpload } from './startUpload'

const FILM = path.join(__dirname, '../../service/content/media/videos/harbour/low.mp4')
const CHANNEL = sampleId('channel', 'odd-socks')
const WORK = sampleId('series', 'three-grandmothers-one-scooter')

const readWork = () => ask<'studioWork'>(`/api/beta/works/${WORK}`)
/** Saves the edited draft as a new version of the work. */
async function saveWork(edit: (draft: WorkDraft) => WorkDraft) {
  const work = await readWork()
  return saveDraft({ ask, work, draft: edit(work.payload), sendOnce: createIdempotentSend() })
}
const renamed = (draft: WorkDraft) => ({ ...draft, metadata: { ...draft.metadata, title: 'Night Bus' } })

const files = async () => (await ask<'workAssets'>(`/api/beta/works/${WORK}/assets`)).length

const submissions = () => ask<'submissions'>('/api/submissions')
const write = (sendOnce: IdempotentSend<SubmissionForm, Submission> = createIdempotentSend()) =>
  saveSubmission({
    ask,
    existing: null,
    form: { ...initialSubmissionForm(null), title: 'Night Bus' },
    sendOnce,
  })

const fileUpload =
  (name: string, type: string, kind: 'IMAGE' | 'SUBTITLE'): Button =>
  async () => {
    const file = { uri: `file:///${name}`, name, type, size: 6 }
    setFileContent(file.uri, 'WEBVTT')
    const { signal } = new AbortController()
    const press = () =>
      sendFile({ ask, path: `/api/beta/works/${WORK}/assets`, file, kind, locale: 'en', signal })
    await press()
    return { press, countEffects: files, isFile: true }
  }

const videoUpload =
  (calls: RegExp): Button =>
  async viewerId => {
    const film = new Uint8Array(readFileSync(FILM))
    const first = await startUpload(viewerId, WORK, film)
    await first.upload()
    first.stop()
    const upload = await startUpload(viewerId, WORK, film)
    return {
      async press() {
        await upload.upload()
        if (upload.get().error) throw upload.get().error
      },
      countEffects: files,
      failingCalls: calls,
      end: upload.stop,
    }
  }

/** Returns a button that changes the state of a work. `isTaken` checks whether the work has the new state. */
const step =
  (name: 'submit' | 'publish' | 'pause', isTaken: (work: StudioWork) => boolean): Button =>
  async () => {
    const saved = await saveWork(renamed)
    return {
      press: () => runWorkStep(ask, name, saved),
      countEffects: async () => Number(isTaken(await readWork())),
    }
  }

export const creatorButtons: Record<string, Button> = {
  async 'creating a submission'() {
    await write()
    const sendOnce = createIdempotentSend<SubmissionForm, Submission>()
    return { press: () => write(sendOnce), countEffects: async () => (await submissions()).length }
  },
  async 'sending a submission for review'() {
    await submitForReview(ask, await write())
    const submission = await write()
    return {
      press: () => submitForReview(ask, submission),
      countEffects: async () => (await submissions()).filter(({ status }) => status !== 'DRAFT').length,
    }
  },

  async 'creating a channel'() {
    const create = (
      handle: string,
      sendOnce: IdempotentSend<CreateChannelInput, Channel> = createIdempotentSend(),
    ) => {
      const body = {
        ...initialChannelInput(),
        name: 'Night Bus',
        handle,
        creatorTermsVersion: CREATOR_TERMS_VERSION,
      }
      return saveChannel({ ask, id: null, body, sendOnce })
    }
    await create('night-bus')
    const sendOnce = createIdempotentSend<CreateChannelInput, Channel>()
    return {
      press: () => create('night-bus-2', sendOnce),
      countEffects: async () => (await ask<'managedChannels'>('/api/beta/channels')).length,
    }
  },

  async 'creating a work'() {
    const create = (
      slug: string,
      sendOnce: IdempotentSend<WorkMetadata, StudioWork> = createIdempotentSend(),
    ) => {
      const metadata = { ...initialMetadata('en'), title: 'Night Bus', slug }
      return createWork({ ask, channelId: CHANNEL, metadata, sendOnce })
    }
    await create('night-bus')
    const sendOnce = createIdempotentSend<WorkMetadata, StudioWork>()
    return {
      press: () => create('night-bus-2', sendOnce),
      countEffects: async () => (await ask<'studioWorks'>(`/api/beta/channels/${CHANNEL}/works`)).length,
    }
  },
  async 'saving a draft'() {
    const work = await saveWork(renamed)
    const sendOnce = createIdempotentSend<WorkDraft, DraftVersion>()
    return {
      press: () => saveDraft({ ask, work, draft: renamed(work.payload), sendOnce }),
      countEffects: async () => (await readWork()).version,
    }
  },
  'sending a work for review': step(
    'submit',
    ({ requestedVersion, version }) => requestedVersion === version,
  ),
  'publishing a work': step('publish', ({ publishedVersion, version }) => publishedVersion === version),
  'pausing a work': step('pause', ({ status }) => status === 'PAUSED'),

  async 'setting the price of an episode'() {
    const read = () => ask<'studioCoinOffers'>(`/api/beta/works/${WORK}/access-products`)
    const price = async () => {
      const { episodes, offerVersion, draftVersion } = await read()
      return {
        title: 'Night Bus',
        coins: 40,
        unit: 'EPISODE' as const,
        episodeIds: [episodes.find(({ free }) => !free)?.id ?? ''],
        accessDurationDays: null,
        expectedOfferVersion: offerVersion,
        expectedDraftVersion: draftVersion,
      }
    }
    await saveWork(draft => ({
      ...draft,
      episodes: draft.episodes.map(episode => ({ ...episode, free: false })),
    }))
    await saveEpisodePrice(ask, WORK, await price())
    const body = await price()
    return {
      press: () => saveEpisodePrice(ask, WORK, body),
      countEffects: async () => (await read()).offerVersion,
    }
  },

  'uploading a picture': fileUpload('poster.png', 'image/png', 'IMAGE'),
  'uploading subtitles': fileUpload('en.vtt', 'text/vtt', 'SUBTITLE'),
  'starting the upload of a video': videoUpload(/POST .*upload-sessions$/),
  'completing the upload of a video': videoUpload(/POST .*complete$/),

  async 'creating a promotion link'() {
    const links = () => episodePromoLinks(ask, CHANNEL, WORK)
    const sendOnce = createIdempotentSend<string, PromoLink>()
    const promote = async (episodeNumber: number) =>
      findOrCreatePromoPath(
        ask,
        { promo: { episodeNumber }, channelId: CHANNEL, workId: WORK },
        'youtube',
        [],
        sendOnce,
      )
    await promote(1)
    return { press: () => promote(2), countEffects: async () => (await links()).items.length }
  },
}
