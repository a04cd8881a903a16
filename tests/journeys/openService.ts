import { build } from '@/platform/build'
import { createService } from '../../service/createService'

/**
 * Starts the service on a free port and sets its address in the app. Use `@/client` only after this call,
 * because it reads the address when it loads. `close` fails the test if the service had errors.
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
