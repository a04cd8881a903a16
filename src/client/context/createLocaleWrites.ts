import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { sessionChanged } from '../createApi'
import type { ApiCall } from '../http/createApiClient'

/** Tells the service of picked languages one at a time, so that the last pick stays. */
export function createLocaleWrites(api: ApiCall) {
  let last: Promise<unknown> = Promise.resolve()

  return function write(locale: UiLocale, viewerId: string, wanted: () => boolean): Promise<Viewer> {
    const send = () => {
      if (!wanted()) throw sessionChanged()
      return api<Viewer>('/api/me', { method: 'PATCH', body: { locale }, expectedViewer: viewerId })
    }
    const writing = last.then(send)
    last = writing.catch(() => {}) // the next pick is sent whatever became of this one
    return writing
  }
}
