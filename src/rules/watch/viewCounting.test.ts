import { createAnonymousViewerKey } from './createAnonymousViewerKey'
import { createViewCounter } from './createViewCounter'

const settle = () => new Promise(resolve => setImmediate(resolve))

test('reports a view only once while the app runs, unless the first report failed', async () => {
  const send = jest.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue({})
  const recordView = createViewCounter({
    platform: 'android',
    anonymousViewerKey: async () => 'guest key',
    send,
  })
  recordView('EPISODE', 'e1', null)
  recordView('EPISODE', 'e1', null)
  await settle()
  recordView('EPISODE', 'e1', null)
  await settle()
  recordView('EPISODE', 'e1', 'viewer 1')
  recordView('CLIP', 'e1', 'viewer 1')
  await settle()

  const episode = { targetKind: 'EPISODE', targetId: 'e1', viewerKey: 'guest key', client: 'ANDROID' }
  const clip = { ...episode, targetKind: 'CLIP', viewerKey: 'viewer 1' }
  expect(send.mock.calls).toEqual([[episode], [episode], [clip]])
})

test.each([
  ['12345678', '12345678'],
  ['1234567', 'ab12'],
  [null, 'ab12'],
  [new Error('locked'), 'ab12'],
])('if the stored guest key is %p, views are sent with the key %s', async (stored, key) => {
  const store = {
    getItemAsync: async () => {
      if (stored instanceof Error) throw stored
      return stored
    },
    setItemAsync: jest.fn(async () => {}),
  }
  const uuid = jest.fn().mockReturnValueOnce('ab-12').mockReturnValue('another')
  const anonymousViewerKey = createAnonymousViewerKey(store, uuid)
  expect([await anonymousViewerKey(), await anonymousViewerKey()]).toEqual([key, key])
  expect(store.setItemAsync.mock.calls).toEqual(
    key === stored || stored instanceof Error ? [] : [['vorda_anon_viewer', key]],
  )
})
