import { ask } from '@/client/ask'
import { device } from '@/platform/device'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { createAnonymousViewerKey } from '@/rules/watch/createAnonymousViewerKey'
import { createViewCounter } from '@/rules/watch/createViewCounter'

/** Reports a view to the service in the background, once per item until the app is closed. */
export const recordView = createViewCounter({
  platform: device.platform,
  anonymousViewerKey: createAnonymousViewerKey(secureStore, random.uuid),
  send: body => ask<'recordView'>('/api/views', { body, ifLost: 'fail' }),
})
