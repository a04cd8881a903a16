import { series, shorts } from '../content/catalog'
import { createWorld } from '../world/createWorld'
import { shortHandlers } from './shorts'

test('the feed starts with the requested short, shows each short once, and has no adult shorts for guests', async () => {
  const world = createWorld()
  const start = shorts.at(-1)?.id
  const seen: string[] = []
  for (let cursor: string | null | undefined; cursor !== null;) {
    const query = cursor === undefined ? { start, limit: 7 } : { cursor, limit: 7 }
    const page = await shortHandlers.publicClipFeed?.({
      world,
      query,
      account: null,
      locale: 'en',
      params: {},
      body: undefined,
    })
    seen.push(...(page?.items.map(({ id }) => id) ?? []))
    cursor = page?.nextCursor ?? null
  }
  const adult = new Set(series.filter(({ rating }) => rating === '19').map(({ id }) => id))
  const open = shorts.filter(({ seriesId }) => !adult.has(seriesId)).map(({ id }) => id)
  expect(seen[0]).toBe(start)
  expect(seen.toSorted()).toEqual(open.toSorted())
})
