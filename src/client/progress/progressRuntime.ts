import { files } from '@/platform/files'
import { random } from '@/platform/random'
import { askAs } from '../ask'
import { publicConfig } from '../config'
import { createProgressJournal } from './createProgressJournal'
import { createProgressRuntime } from './createProgressRuntime'
import { progressFiles } from './progressFiles'

export const progressStore = createProgressJournal(progressFiles(files.documents), Date.now, () =>
  random.uuid(),
)

const progressPath = (episodeId: string) => `/api/me/progress/${encodeURIComponent(episodeId)}` as const

/**
 * Saves the watch positions for all pages of the app. Each request names the viewer to whom the position
 * belongs. `keepalive` lets the request finish after its page has closed.
 */
export const progressRuntime = createProgressRuntime({
  environment: publicConfig.apiOrigin ?? 'native',
  store: progressStore,
  uuid: () => random.uuid(),
  send: (episodeId, body) =>
    askAs(body.expectedUserId)<'syncProgress'>(`${progressPath(episodeId)}/sync`, {
      body,
      keepalive: true,
      // A lost request is not repeated here, because the position stays in the journal and is sent again
      // later.
      ifLost: 'fail',
    }),
  legacy: (episodeId, seconds, expectedUserId) =>
    askAs(expectedUserId)<'saveProgress'>(progressPath(episodeId), {
      body: { seconds, expectedUserId },
      keepalive: true,
      ifLost: 'sendAgain',
    }),
})
