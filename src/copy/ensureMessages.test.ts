import { ensureMessages, onMessagesArrived, type MessageDownloadServices } from './ensureMessages'
import type { UiLocale } from './locales'
import { message } from './message'

const catalog = (locale: UiLocale, close: string, version: unknown = '42') =>
  JSON.stringify({ locale, version, messages: { 'common.close': close } })

/** Simulates a phone with one stored catalog, and a website that sends `answers` one after another. */
function phone(answers: { status: number; body?: string; afterMs?: number }[], file: string | null = null) {
  const signals: AbortSignal[] = []
  const fetch = jest.fn<
    ReturnType<MessageDownloadServices['fetch']>,
    Parameters<MessageDownloadServices['fetch']>
  >(async (_, { signal }) => {
    signals.push(signal)
    const { status, body = '', afterMs = 0 } = answers[signals.length - 1] ?? { status: 500 }
    await new Promise(resolve => setTimeout(resolve, afterMs))
    return { status, text: async () => body }
  })
  const files = { read: jest.fn(async () => file), write: jest.fn(async () => undefined) }
  const url = (path: string) => `https://vorda.test${path}`
  return { fetch, files, signals, services: { fetch, files, url } satisfies MessageDownloadServices }
}

const arrived = jest.fn()
let stopListening: () => void

beforeEach(() => {
  jest.useFakeTimers()
  stopListening = onMessagesArrived(arrived)
})

afterEach(() => {
  stopListening()
  arrived.mockClear()
  jest.useRealTimers()
})

/** Advances the time, and returns whether the promise had settled by then. */
async function settledAfter(ms: number, promise: Promise<void>) {
  let settled = false
  void promise.then(() => (settled = true))
  await jest.advanceTimersByTimeAsync(ms)
  return settled
}

test('shows English texts after 4 seconds, and the translated ones when the slow download arrives', async () => {
  const { services, files, fetch } = phone([{ status: 200, body: catalog('ja', '閉じる'), afterMs: 10_000 }])
  const ready = ensureMessages('ja', services)
  expect(await settledAfter(3_999, ready)).toBe(false)
  expect(await settledAfter(1, ready)).toBe(true)
  expect(message('ja', 'common.close')).toBe('Close')

  arrived.mockImplementationOnce(() => expect(message('ja', 'common.close')).toBe('閉じる'))
  expect(await settledAfter(6_000, ensureMessages('ja', services))).toBe(true)
  expect(arrived).toHaveBeenCalledTimes(1)
  expect(files.write).toHaveBeenCalledWith('ja', catalog('ja', '閉じる'))
  expect(fetch).toHaveBeenCalledTimes(1)
})

test('cancels a download after 15 seconds, and tries again with the next call', async () => {
  const { services, fetch, signals } = phone([
    { status: 200, body: catalog('pt', 'Tarde'), afterMs: 60_000 },
    { status: 200, body: catalog('pt', 'Fechar') },
  ])
  await settledAfter(14_999, ensureMessages('pt', services))
  expect(signals[0]?.aborted).toBe(false)
  await jest.advanceTimersByTimeAsync(1)
  expect(signals[0]?.aborted).toBe(true)

  expect(await settledAfter(0, ensureMessages('pt', services))).toBe(true)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(message('pt', 'common.close')).toBe('Fechar')
  expect(fetch).toHaveBeenCalledTimes(2)
})

test('uses a stored catalog at once, and keeps it while it is up to date', async () => {
  const { services, fetch, files } = phone([{ status: 304, afterMs: 1_000 }], catalog('es', 'Cerrar'))
  expect(await settledAfter(0, ensureMessages('es', services))).toBe(true)
  expect(message('es', 'common.close')).toBe('Cerrar')

  await settledAfter(1_000, ensureMessages('es', services))
  expect(fetch).toHaveBeenCalledTimes(1)
  expect(fetch.mock.lastCall?.[1].headers).toEqual({ 'If-None-Match': '"42"' })
  expect(arrived).not.toHaveBeenCalled()
  expect(files.write).not.toHaveBeenCalled()
})

test('replaces the stored catalog with a newer one', async () => {
  const newer = catalog('zh-Hant', '關閉', '43')
  const { services, fetch, files } = phone([{ status: 200, body: newer }], catalog('zh-Hant', '舊'))
  files.write.mockRejectedValueOnce(new Error('disk full'))
  await settledAfter(0, ensureMessages('zh-Hant', services))
  expect(message('zh-Hant', 'common.close')).toBe('關閉')
  expect(fetch.mock.lastCall?.[0]).toBe('https://vorda.test/i18n/messages/zh-Hant')
  expect(files.write).toHaveBeenCalledWith('zh-Hant', newer)
  expect(arrived).toHaveBeenCalledTimes(1)
})

test.each([
  ['a catalog of another locale', { status: 200, body: catalog('fr', 'Fermer') }],
  ['a version that is not a text', { status: 200, body: catalog('de', 'Schließen', 42) }],
  [
    'a message that is not a text',
    { status: 200, body: '{"locale":"de","version":"1","messages":{"common.close":1}}' },
  ],
  ['a response that is not JSON', { status: 200, body: '<html>' }],
  ['a failed request', { status: 500, body: catalog('de', 'Schließen') }],
])('ignores %s, and requests the catalog again with the next call', async (_, answer) => {
  const { services, fetch, files } = phone([answer, answer], 'damaged')
  await settledAfter(0, Promise.all([ensureMessages('de', services), ensureMessages('de', services)]).then())
  expect(fetch).toHaveBeenCalledTimes(1)
  expect(await settledAfter(0, ensureMessages('de', services))).toBe(true)
  expect(fetch).toHaveBeenCalledTimes(2)
  expect(files.write).not.toHaveBeenCalled()
  expect(message('de', 'common.close')).toBe('Close')
})

test('never downloads the languages that ship with the app', async () => {
  const { services, fetch, files } = phone([])
  await Promise.all([ensureMessages('en', services), ensureMessages('ko', services)])
  expect(fetch).not.toHaveBeenCalled()
  expect(files.read).not.toHaveBeenCalled()
})
