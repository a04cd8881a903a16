import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import type { Ask } from '../createAsk'
import { sessionChanged } from '../createApi'
import { asWished } from '../sure'

/** Tells the service of picked languages one at a time, so that the last pick stays. */
export function createLocaleWrites(ask: Ask) {
  let last: Promise<unknown> = Promise.resolve()

  return function write(locale: UiLocale, expectedViewer: string, wanted: () => boolean): Promise<Viewer> {
    const send = () => {
      if (!wanted()) throw sessionChanged()
      return ask<'updateViewer'>('/api/me', {
        method: 'PATCH',
        body: { locale },
        expectedViewer,
        ifLost: () => asWished(ask<'viewer'>('/api/me', { expectedViewer }), { uiLocale: locale }),
      })
    }
    const writing = last.then(send)
    last = writing.catch(() => {}) // the next pick is sent whatever became of this one
    return writing
  }
}
