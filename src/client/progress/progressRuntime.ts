import { files } from '@/platform/files'
import { random } from '@/platform/random'
import { ask } from '../ask'
import { publicConfig } from '../config'
import { createProgressJournal } from './createProgressJournal'
import { createProgressRuntime } from './createProgressRuntime'
import { progressFiles } from './progressFiles'

export const progressStore = createProgressJournal(progressFiles(files.documents), Date.now, () =>
  random.uuid(),
)

/** Sent as the viewer whom the position belongs to, and to the end even when the screen goes away. */
const sentAs = (expectedViewer: string) => ({ expectedViewer, keepalive: true })
const placeOf = (episodeId: string) => `/api/me/progress/${encodeURIComponent(episodeId)}` as const

/** The one keeper of watch positions in the app. */
export const progressRuntime = createProgressRuntime({
  environment: publicConfig.apiOrigin ?? 'native',
  store: progressStore,
  uuid: () => random.uuid(),
  send: (episodeId, body) =>
    ask<'syncProgress'>(`${placeOf(episodeId)}/sync`, {
      body,
      ...sentAs(body.expectedUserId),
      /** The journal keeps the position until the service has it. */
      ifLost: 'fail',
    }),
  legacy: (episodeId, seconds, expectedUserId) =>
    ask<'saveProgress'>(placeOf(episodeId), {
      body: { seconds, expectedUserId },
      ...sentAs(expectedUserId),
      ifLost: 'sendAgain',
    }),
})
