import { QueryObserver, type QueryObserverResult } from '@tanstack/react-query'
import type { ApiCall } from '../http/createApiClient'
import { createLoadClient } from './loadClient'
import { loadOptions } from './loadOptions'
import { applyOptimistic, undoOptimistic } from './optimistic'

const URL = '/api/beta/episodes/e1/like'

beforeEach(() => jest.useFakeTimers())

/** A screen that shows likes. Its request gets no response until the test calls `answer`. */
function openScreen() {
  const client = createLoadClient()
  const waiting: ((answer: unknown) => void)[] = []
  const api: ApiCall = () => new Promise(resolve => waiting.push(value => resolve(value as never)))
  const options = loadOptions<unknown>(api, URL, 'mina', 'en', true)
  const observer = new QueryObserver(client, options)
  let shown: QueryObserverResult = observer.getCurrentResult()
  observer.subscribe(result => void (shown = result))
  const settle = () => jest.advanceTimersByTimeAsync(1)
  const answer = async (value: unknown) => {
    waiting.pop()?.(value)
    await settle()
  }
  const like = () => applyOptimistic(client, () => ({ url: URL, update: () => 'liked' }), null, 'mina', 'en')
  return { client, waiting, answer, like, settle, shown: () => shown, key: options.queryKey }
}

test('a failed write restores the data from before the write, with its original age', async () => {
  const { client, answer, like, shown, settle, key } = openScreen()
  await answer('not liked')
  client.setQueryData(key, 'not liked', { updatedAt: 1000 })
  const undo = await like()
  await settle()
  expect(shown().data).toBe('liked')
  undoOptimistic(client, undo)
  await settle()
  expect(shown()).toMatchObject({ data: 'not liked', dataUpdatedAt: 1000 })
})

test('reverting a refused change keeps another change that is still being sent', async () => {
  const { client, answer, shown, settle } = openScreen()
  await answer({ replies: true, comments: true })
  const turnOff = (name: string) =>
    applyOptimistic(
      client,
      () => ({ url: URL, update: held => ({ ...(held as object), [name]: false }) }),
      null,
      'mina',
      'en',
    )
  const refused = await turnOff('replies')
  await turnOff('comments')
  undoOptimistic(client, refused)
  await settle()
  expect(shown().data).toEqual({ replies: true, comments: false })
})

test('when a write fails, the data request that it had cancelled starts again', async () => {
  const { client, waiting, answer, like, shown, settle } = openScreen()
  const undo = await like()
  await answer('too late')
  expect(shown().data).toBe('liked')

  undoOptimistic(client, undo)
  await settle()
  expect(shown()).toMatchObject({ data: undefined, isFetching: true })
  expect(waiting).toHaveLength(1)
  await answer('not liked')
  expect(shown().data).toBe('not liked')
})

test('if nothing was cached before a change, reverting the change leaves the cache empty', async () => {
  const client = createLoadClient()
  const undo = await applyOptimistic(client, () => ({ url: URL, update: () => 'liked' }), null, null, 'en')
  undoOptimistic(client, undo)
  expect(client.getQueryCache().getAll()).toEqual([])
})
