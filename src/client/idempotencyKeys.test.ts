import { random } from '@/platform/random'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createIdempotencyKeys } from './idempotencyKeys'

test('a purchase keeps its idempotency key after a restart, until the key is cleared', async () => {
  const items = new Map<string, string>()
  const open = () => createIdempotencyKeys(createMemoryStore(items), random)
  const key = await open().intentKey('mina', 'purchase:o1:1:30')
  expect([...items.values()]).toEqual([key])
  expect(await open().intentKey('mina', 'purchase:o1:1:30')).toBe(key)
  expect(await open().intentKey('jun', 'purchase:o1:1:30')).not.toBe(key)

  await open().clearIntent('mina', 'purchase:o1:1:30')
  expect(await open().intentKey('mina', 'purchase:o1:1:30')).not.toBe(key)
})
