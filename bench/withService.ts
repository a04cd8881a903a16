import { createService } from '../service/createService'
import { builtApp } from '../service/http/webApp'

let port = 4500

/** Starts a local service for a built app, measures the app, and stops the service even if that fails. */
export async function withService<T>(app: string, measure: (origin: string) => Promise<T>): Promise<T> {
  const service = await createService({ port: port++, app: builtApp(`dist/${app}`), onFault: console.error })
  try {
    return await measure(service.url)
  } finally {
    await service.close()
  }
}
