const OPTION = 'includeHome'
const OLDER_SERVICE_MS = 60_000

type Fetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>

/** Returns the catalog URL without the option that older services refuse; null for every other request. */
function urlForOlderService(
  input: Parameters<Fetch>[0],
  method: string,
  apiOrigin: string | null,
): string | null {
  if (!apiOrigin || typeof input !== 'string' || method !== 'GET' || !URL.canParse(input)) return null
  const url = new URL(input)
  const values = url.searchParams.getAll(OPTION)
  const isCatalog = url.origin === apiOrigin && url.pathname === '/api/catalog'
  if (!isCatalog || values.length !== 1 || values[0] !== 'false') return null
  url.searchParams.delete(OPTION)
  return url.href
}

async function refusesInput(response: Response): Promise<boolean> {
  try {
    const body = await response.clone().json()
    return body?.error?.code === 'INPUT_INVALID'
  } catch {
    return false // a response that isn't JSON, such as a proxy's page
  }
}

/**
 * When an older service refuses a catalog request because of "includeHome=false", sends it again without that
 * option. For a minute, further requests omit the option, too.
 */
export function withCatalogCompatibility(
  fetch: Fetch,
  apiOrigin: string | null,
  now: () => number = Date.now,
): Fetch {
  let olderUntil = 0
  return async (input, init) => {
    const olderUrl = urlForOlderService(input, (init?.method ?? 'GET').toUpperCase(), apiOrigin)
    if (!olderUrl) return fetch(input, init)
    if (now() < olderUntil) return fetch(olderUrl, init)

    const firstResponse = await fetch(input, init)
    /** Checked twice, because the caller may abort while `refusesInput` reads the response. */
    const isAborted = () => init?.signal?.aborted === true
    if (firstResponse.status !== 400 || isAborted() || !(await refusesInput(firstResponse)) || isAborted())
      return firstResponse
    const secondResponse = await fetch(olderUrl, init)
    if (secondResponse.ok) olderUntil = now() + OLDER_SERVICE_MS
    return secondResponse
  }
}
