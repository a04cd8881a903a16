import type { ProgressSyncResult } from '@/contract/progressSync'
import { files } from '@/platform/files'
import { random } from '@/platform/random'
import { api } from '../api'
import { publicConfig } from '../config'
import { createProgressJournal } from './createProgressJournal'
import { createProgressRuntime } from './createProgressRuntime'
import { progressFiles } from './progressFiles'

export const progressStore = createProgressJournal(progressFiles(files.documents), Date.now, () =>
  random.uuid(),
)

/** Sent as the viewer whom the position belongs to, and to the end even when the screen goes away. */
const post = <Answer>(path: string, expectedViewer: string, body: object) =>
  api<Answer>(`/api/me/progress/${path}`, { method: 'POST', body, expectedViewer, keepalive: true })

/** The one keeper of watch positions in the app. */
export const progressRuntime = createProgressRuntime({
  environment: publicConfig.apiOrigin ?? 'native',
  store: progressStore,
  uuid: () => random.uuid(),
  send: (episodeId, body) =>
    post<ProgressSyncResult>(`${encodeURIComponent(episodeId)}/sync`, body.expectedUserId, body),
  legacy: (episodeId, seconds, expectedUserId) =>
    post(encodeURIComponent(episodeId), expectedUserId, { seconds, expectedUserId }),
})
