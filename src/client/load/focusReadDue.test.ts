import { createLoadClient } from './loadClient'
import { focusReadDue } from './focusReadDue'
import { loadKey } from './loadKey'

const PATH = '/api/me/notifications?locale=en'

test('a screen that gets the focus refetches data that is missing, invalidated, too old or dated in the future', async () => {
  jest.useFakeTimers()
  const client = createLoadClient()
  const due = (now: number) => focusReadDue(client, PATH, 'mina', 'en', now)
  expect(due(0)).toBe(true)

  const queryKey = loadKey(PATH, 'mina', 'en')
  client.setQueryData(queryKey, [], { updatedAt: 50_000 })
  expect([49_999, 50_000, 59_999, 60_000].map(due)).toEqual([true, false, false, true])

  await client.invalidateQueries({ queryKey })
  expect(due(50_000)).toBe(true)
})
