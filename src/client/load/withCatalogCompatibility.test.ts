import { withCatalogCompatibility } from './withCatalogCompatibility'

const ORIGIN = 'https://api.vorda.test'
const NEW = `${ORIGIN}/api/catalog?includeHome=false&limit=60`
const OLD = `${ORIGIN}/api/catalog?limit=60`

/** Creates a service that refuses the option `includeHome`. */
function olderService(code = 'INPUT_INVALID') {
  const asked: string[] = []
  let now = 0
  const fetch = withCatalogCompatibility(
    async input => {
      asked.push(String(input))
      const refused = String(input).includes('includeHome')
      return new Response(JSON.stringify(refused ? { error: { code } } : { data: 1 }), {
        status: refused ? 400 : 200,
      })
    },
    ORIGIN,
    () => now,
  )
  return { asked, fetch, pass: (ms: number) => void (now += ms) }
}

test('after an older service has refused the option `includeHome`, requests omit it for a minute', async () => {
  const { asked, fetch, pass } = olderService()
  expect(await (await fetch(NEW)).json()).toEqual({ data: 1 })
  pass(59_999)
  await fetch(NEW)
  pass(1)
  await fetch(NEW)
  expect(asked).toEqual([NEW, OLD, OLD, NEW, OLD])
})

test.each([
  ['refused because of too many requests', NEW, {}, 'RATE_LIMITED'],
  ['with the option `includeHome` given twice', `${NEW}&includeHome=false`, {}, 'INPUT_INVALID'],
  ['that was aborted', NEW, { signal: AbortSignal.abort() }, 'INPUT_INVALID'],
  ['to another origin', NEW.replace('api.', 'cdn.'), {}, 'INPUT_INVALID'],
])('does not repeat a catalog request %s', async (_, url, init, code) => {
  const { asked, fetch } = olderService(code)
  const answer = await fetch(url, init)
  expect(asked).toEqual([url])
  expect(await answer.json()).toEqual({ error: { code } })
})
