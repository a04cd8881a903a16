import { createSettleQueue } from './createSettleQueue'

test('runs tasks one after another, even after a failure, and reports once when all are done', async () => {
  const events: unknown[] = []
  const queue = createSettleQueue(processing => events.push(processing))
  const task = (name: string, error?: Error) => async () => {
    events.push(`${name} begins`)
    await new Promise(setImmediate)
    events.push(`${name} ends`)
    if (error) throw error
    return name
  }
  const error = new Error('refused')
  const results = await Promise.allSettled([queue.run(task('a', error)), queue.run(task('b'))])
  expect(results).toEqual([
    { status: 'rejected', reason: error },
    { status: 'fulfilled', value: 'b' },
  ])
  expect(events).toEqual([true, 'a begins', 'a ends', 'b begins', 'b ends', false])
  expect(queue.isProcessing()).toBe(false)
})
