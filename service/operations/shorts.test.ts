import { shorts } from '../content/catalog'
import { createWorld } from '../world/createWorld'
import { shortHandlers } from './shorts'

test('the feed begins with the short that was asked for and gives each one once', async () => {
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
  expect([seen[0], new Set(seen).size, seen.length]).toEqual([start, shorts.length, shorts.length])
})
