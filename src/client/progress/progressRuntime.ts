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

const placeOf = (episodeId: string) => `/api/me/progress/${encodeURIComponent(episodeId)}` as const

/**
 * Saves all watch positions in the app. Each is sent as the viewer it belongs to, and `keepalive` lets the
 * request finish after its page has closed.
 */
export const progressRuntime = createProgressRuntime({
  environment: publicConfig.apiOrigin ?? 'native',
  store: progressStore,
  uuid: () => random.uuid(),
  send: (episodeId, body) =>
    askAs(body.expectedUserId)<'syncProgress'>(`${placeOf(episodeId)}/sync`, {
      body,
      keepalive: true,
      /** The journal keeps the position until the service has it. */
      ifLost: 'fail',
    }),
  legacy: (episodeId, seconds, expectedUserId) =>
    askAs(expectedUserId)<'saveProgress'>(placeOf(episodeId), {
      body: { seconds, expectedUserId },
      keepalive: true,
      ifLost: 'sendAgain',
    }),
})
