import { randomUUID } from 'node:crypto'
import { shorts } from '../content/catalog'
import { createWorld } from '../world/createWorld'
import { viewHandlers } from './views'

test('counts each viewer of a short once, and refuses views of a short that does not exist', () => {
  const world = createWorld()
  const view = (targetId: string, viewerKey: string) =>
    viewHandlers.recordView?.({
      world,
      account: null,
      locale: 'en',
      params: {},
      query: {},
      body: { targetKind: 'CLIP', targetId, viewerKey },
    })
  const [short] = shorts
  if (!short) throw new Error('The catalog has no shorts.')
  void view(short.id, 'guest 01')
  void view(short.id, 'guest 01')
  void view(short.id, 'guest 02')
  expect(world.viewersOf(short.id).size).toBe(2)
  expect(() => view(randomUUID(), 'guest 01')).toThrow('Nothing was found')
})
