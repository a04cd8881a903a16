import { build } from '@/platform/build'
import { createService } from '../../service/createService'

/**
 * Starts the service on a free port and points the app at it. The app reads its settings once, so journeys
 * import what they use of `@/client` afterwards. Faults of the service fail the journey when it closes.
 */
export async function openService() {
  const faults: unknown[] = []
  const service = await createService({
    port: 0,
    app: { serve: async (_, response) => void response.writeHead(404).end() },
    onFault: fault => faults.push(fault),
  })
  build.apiOrigin = service.url
  build.webOrigin = service.url
  return {
    ...service,
    close: async () => {
      await service.close()
      expect(faults).toEqual([])
    },
  }
}
