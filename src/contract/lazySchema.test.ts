import { z } from 'zod'
import { lazySchema } from './lazySchema'

test('lazySchema builds a schema once, on first use, and works inside other schemas', () => {
  const build = jest.fn(() => z.object({ id: z.string() }))
  const Item = lazySchema(build)
  const Page = lazySchema(() => z.strictObject({ items: z.array(Item), next: Item.nullable() }))
  expect(build).not.toHaveBeenCalled()

  expect(Page.parse({ items: [{ id: 'a', extra: 1 }], next: null })).toEqual({
    items: [{ id: 'a' }],
    next: null,
  })
  expect(Page.safeParse({ items: [{ id: 1 }], next: null }).error?.issues[0]?.path).toEqual([
    'items',
    0,
    'id',
  ])
  expect(Object.keys(Page.shape)).toEqual(['items', 'next'])
  expect(build).toHaveBeenCalledTimes(1)
})
