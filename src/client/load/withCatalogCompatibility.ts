const OPTION = 'includeHome'
const OLDER_SERVICE_MS = 60_000

type Fetch = (input: string | URL | Request, init?: RequestInit) => Promise<Response>

/** Returns the catalog URL without the option that older services refuse; null for every other request. */
function olderForm(input: Parameters<Fetch>[0], method: string, apiOrigin: string | null): string | null {
  if (!apiOrigin || typeof input !== 'string' || method !== 'GET' || !URL.canParse(input)) return null
  const url = new URL(input)
  const given = url.searchParams.getAll(OPTION)
  const catalog = url.origin === apiOrigin && url.pathname === '/api/catalog'
  if (!catalog || given.length !== 1 || given[0] !== 'false') return null
  url.searchParams.delete(OPTION)
  return url.href
}

async function refusesInput(answer: Response): Promise<boolean> {
  try {
    const body = await answer.clone().json()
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
    const older = olderForm(input, (init?.method ?? 'GET').toUpperCase(), apiOrigin)
    if (!older) return fetch(input, init)
    if (now() < olderUntil) return fetch(older, init)

    const first = await fetch(input, init)
    const givenUp = () => init?.signal?.aborted === true
    if (first.status !== 400 || givenUp() || !(await refusesInput(first)) || givenUp()) return first
    const second = await fetch(older, init)
    if (second.ok) olderUntil = now() + OLDER_SERVICE_MS
    return second
  }
}
