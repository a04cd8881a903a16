import type { Ask } from '@/client/createAsk'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import type { LostResponseHandling } from '@/client/sendReliably'
import type { StudioWork } from '@/contract/studioWorks'
import { matchesInput } from '@/contract/matchesInput'
import { workMetadataInput, type WorkMetadata } from '@/contract/workDrafts'
import { draftSaveRequest, hasSameContent, type WorkDraft } from '@/rules/studio/workDraft'

const pathOf = (workId: string) => `/api/beta/works/${workId}` as const

const readWork = (ask: Ask, workId: string) => ask<'studioWork'>(pathOf(workId))

/**
 * Sends a draft. If the response is lost, the default `ifLost` reloads the work to see whether the draft was
 * saved.
 */
const putDraft = (
  ask: Ask,
  work: Pick<StudioWork, 'id' | 'version'>,
  draft: WorkDraft,
  ifLost: LostResponseHandling<StudioWork> = async () => {
    const reloadedWork = await readWork(ask, work.id)
    return reloadedWork.version > work.version && hasSameContent(reloadedWork.payload, draft)
      ? reloadedWork
      : null
  },
) =>
  ask<'saveDraftWork'>(`${pathOf(work.id)}/draft`, {
    body: draftSaveRequest(work, draft),
    ifLost,
  })

interface CreateWorkOptions {
  ask: Ask
  channelId: string
  metadata: WorkMetadata
  sendOnce: IdempotentSend<WorkMetadata, StudioWork>
}

/**
 * Creates a work. If the response to an earlier attempt was lost, `sendOnce` looks for the work that this
 * attempt may have created. Instead of creating another, `revise` then saves what has been edited since.
 */
export function createWork({ ask, channelId, metadata, sendOnce }: CreateWorkOptions): Promise<StudioWork> {
  const path = `/api/beta/channels/${channelId}/works` as const
  const body = { ...metadata, genres: metadata.genres.flatMap(genre => genre.trim() || []) }
  return sendOnce({
    content: body,
    send: () => ask<'createDraftWork'>(path, { body, ifLost: 'fail' }),
    async list() {
      const works = await ask<'studioWorks'>(path)
      return works.flatMap(work => ('unreadable' in work ? [] : work))
    },
    matches: ({ payload }, sent) => matchesInput(workMetadataInput, payload.metadata, sent),
    revise: work => putDraft(ask, work, { ...work.payload, metadata: { ...work.payload.metadata, ...body } }),
  })
}

/** A saved version of a draft. Its id is the version number. */
export type DraftVersion = Readonly<{ id: string; work: StudioWork }>

const versionOf = (work: StudioWork): DraftVersion => ({ id: String(work.version), work })

interface SaveDraftOptions {
  ask: Ask
  /** The version that the edits started from. */
  work: StudioWork
  draft: WorkDraft
  sendOnce: IdempotentSend<WorkDraft, DraftVersion>
}

/**
 * Saves a draft. If the response to an earlier attempt was lost, `sendOnce` looks for the version that this
 * attempt may have saved, and `revise` continues from it. Otherwise the service would refuse the draft as
 * outdated.
 */
export async function saveDraft({ ask, work, draft, sendOnce }: SaveDraftOptions): Promise<StudioWork> {
  const put = async (base: StudioWork, ifLost?: LostResponseHandling<StudioWork>) =>
    versionOf(await putDraft(ask, base, draft, ifLost))
  const saved = await sendOnce({
    content: draft,
    known: [versionOf(work)],
    send: () => put(work, 'fail'),
    list: async () => [versionOf(await readWork(ask, work.id))],
    matches: (version, sent) => hasSameContent(version.work.payload, sent),
    revise: version => put(version.work),
  })
  return saved.work
}

type Step = 'submit' | 'publish' | 'pause' | 'reload'

/** Checks for each step whether it has succeeded. Used after a lost response, with the reloaded work. */
const STEP_SUCCEEDED: Record<Exclude<Step, 'reload'>, (work: StudioWork, version: number) => boolean> = {
  submit: ({ requestedVersion }, version) => requestedVersion === version,
  publish: ({ status, publishedVersion }, version) => status === 'PUBLISHED' && publishedVersion === version,
  pause: ({ status }) => status === 'PAUSED',
}

/** Sends a step of the work. If the response is lost, reloads the work to see whether the step succeeded. */
export function runWorkStep(ask: Ask, step: Step, { id, version }: StudioWork) {
  const path = pathOf(id)
  if (step === 'reload') return readWork(ask, id)
  const hasSucceeded = STEP_SUCCEEDED[step]
  const ifLost = async () => {
    const reloadedWork = await readWork(ask, id)
    return hasSucceeded(reloadedWork, version) ? reloadedWork : null
  }
  const options = { body: { version }, ifLost }
  const send = {
    submit: () => ask<'submitDraftWork'>(`${path}/submit`, options),
    publish: () => ask<'publishDraftWork'>(`${path}/publish`, options),
    // Pausing applies to the work, not to one version of it.
    pause: () => ask<'pauseDraftWork'>(`${path}/pause`, { ...options, body: {} }),
  }
  return send[step]()
}
