import { ask } from '@/client/ask'
import type { Maker } from '@/client/createMaker'
import type { IfLost } from '@/client/sure'
import type { StudioWork } from '@/contract/studioWorks'
import { holdsInput } from '@/contract/holdsInput'
import { workMetadataInput, type WorkMetadata } from '@/contract/workDrafts'
import { draftSaveRequest, sameContent, type WorkDraft } from '@/rules/studio/workDraft'

const pathOf = (workId: string) => `/api/beta/works/${workId}` as const

const readWork = (workId: string, expectedViewer?: string) =>
  ask<'studioWork'>(pathOf(workId), { expectedViewer })

const putDraft = (
  work: Pick<StudioWork, 'id' | 'version'>,
  draft: WorkDraft,
  expectedViewer?: string,
  ifLost: IfLost<StudioWork> = async () => {
    const now = await readWork(work.id, expectedViewer)
    return now.version > work.version && sameContent(now.payload, draft) ? now : null
  },
) =>
  ask<'saveDraftWork'>(`${pathOf(work.id)}/draft`, {
    method: 'PUT',
    body: draftSaveRequest(work, draft),
    expectedViewer,
    ifLost,
  })

interface NewWork {
  channelId: string
  metadata: WorkMetadata
  make: Maker<WorkMetadata, StudioWork>
  expectedViewer?: string
}

export function createWork({ channelId, metadata, make, expectedViewer }: NewWork): Promise<StudioWork> {
  const path = `/api/beta/channels/${channelId}/works` as const
  const body = { ...metadata, genres: metadata.genres.flatMap(genre => genre.trim() || []) }
  return make({
    sent: body,
    send: () => ask<'createDraftWork'>(path, { body, expectedViewer, ifLost: 'fail' }),
    async list() {
      const works = await ask<'studioWorks'>(path, { expectedViewer })
      return works.flatMap(work => ('unreadable' in work ? [] : work))
    },
    isFrom: ({ payload }, sent) => holdsInput(workMetadataInput, payload.metadata, sent),
    revise: work =>
      putDraft(work, { ...work.payload, metadata: { ...work.payload.metadata, ...body } }, expectedViewer),
  })
}

/** Each save makes another version of the draft. */
export type DraftVersion = Readonly<{ id: string; work: StudioWork }>

const versionOf = (work: StudioWork): DraftVersion => ({ id: String(work.version), work })

interface SavedDraft {
  /** The version that the edits started from. */
  work: StudioWork
  draft: WorkDraft
  make: Maker<WorkDraft, DraftVersion>
  expectedViewer?: string
}

export async function saveDraft({ work, draft, make, expectedViewer }: SavedDraft): Promise<StudioWork> {
  const put = async (before: StudioWork, ifLost?: IfLost<StudioWork>) =>
    versionOf(await putDraft(before, draft, expectedViewer, ifLost))
  const saved = await make({
    sent: draft,
    known: [versionOf(work)],
    send: () => put(work, 'fail'),
    list: async () => [versionOf(await readWork(work.id, expectedViewer))],
    isFrom: (version, sent) => sameContent(version.work.payload, sent),
    revise: version => put(version.work),
  })
  return saved.work
}

type Step = 'submit' | 'publish' | 'pause' | 'reload'

/** What a work says once the step has been taken. */
const TAKEN: Record<Exclude<Step, 'reload'>, (now: StudioWork, version: number) => boolean> = {
  submit: ({ requestedVersion }, version) => requestedVersion === version,
  publish: ({ status, publishedVersion }, version) => status === 'PUBLISHED' && publishedVersion === version,
  pause: ({ status }) => status === 'PAUSED',
}

export function takeStep(step: Step, { id, version }: StudioWork, expectedViewer?: string) {
  const path = pathOf(id)
  if (step === 'reload') return readWork(id, expectedViewer)
  const isTaken = TAKEN[step]
  const ifLost = async () => {
    const now = await readWork(id, expectedViewer)
    return isTaken(now, version) ? now : null
  }
  const options = { body: { version }, expectedViewer, ifLost }
  const send = {
    submit: () => ask<'submitDraftWork'>(`${path}/submit`, options),
    publish: () => ask<'publishDraftWork'>(`${path}/publish`, options),
    pause: () => ask<'pauseDraftWork'>(`${path}/pause`, { ...options, body: {} }),
  }
  return send[step]()
}
