import { ask } from '@/client/ask'
import { ClientError } from '@/client/useVorda'
import type { StudioWork } from '@/contract/studioWorks'
import { draftSaveRequest, sameContent, type WorkDraft } from '@/rules/studio/workDraft'

/**
 * Saves a draft. `unanswered` is one whose answer never came: if the service has it, the newer version that it speaks
 * of is our own, and the draft goes on from there.
 */
export async function saveDraft(
  work: StudioWork,
  draft: WorkDraft,
  unanswered: WorkDraft | null,
  expectedViewer?: string,
): Promise<StudioWork> {
  const path = `/api/beta/works/${work.id}` as const
  const put = (version: number) =>
    ask<'saveDraftWork'>(`${path}/draft`, {
      method: 'PUT',
      body: draftSaveRequest({ version }, draft),
      expectedViewer,
    })
  try {
    return await put(work.version)
  } catch (reason) {
    const outdated = reason instanceof ClientError && reason.code === 'DRAFT_VERSION_CONFLICT'
    if (!outdated || !unanswered) throw reason
    const latest = await ask<'studioWork'>(path, { expectedViewer })
    if (latest.version !== work.version + 1 || !sameContent(latest.payload, unanswered)) throw reason
    return put(latest.version)
  }
}
