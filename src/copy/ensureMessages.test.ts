import { ensureMessages, onMessagesArrived, type MessageServices } from './ensureMessages'
import type { UiLocale } from './locales'
import { message } from './message'

const catalog = (locale: UiLocale, close: string, version: unknown = '42') =>
  JSON.stringify({ locale, version, messages: { 'common.close': close } })

/** A phone with one catalog file, and a website that answers each request after a while. */
function phone(answers: { status: number; body?: string; afterMs?: number }[], file: string | null = null) {
  const signals: AbortSignal[] = []
  const fetch = jest.fn<ReturnType<MessageServices['fetch']>, Parameters<MessageServices['fetch']>>(
    async (_, { signal }) => {
      signals.push(signal)
      const { status, body = '', afterMs = 0 } = answers[signals.length - 1] ?? { status: 500 }
      await new Promise(resolve => setTimeout(resolve, afterMs))
      return { status, text: async () => body }
    },
  )
  const files = { read: jest.fn(async () => file), write: jest.fn(async () => undefined) }
  const url = (path: string) => `https://vorda.test${path}`
  return { fetch, files, signals, services: { fetch, files, url } satisfies MessageServices }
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

/** Lets the time pass, and tells whether the promise had settled by then. */
async function settledAfter(ms: number, promise: Promise<void>) {
  let settled = false
  void promise.then(() => (settled = true))
  await jest.advanceTimersByTimeAsync(ms)
  return settled
}

test('a slow first download lets the caller go on in English and arrives later', async () => {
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

test('a download that takes too long is given up, and the next call tries again', async () => {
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

test('a stored catalog serves at once and is not fetched again while it is current', async () => {
  const { services, fetch, files } = phone([{ status: 304, afterMs: 1_000 }], catalog('es', 'Cerrar'))
  expect(await settledAfter(0, ensureMessages('es', services))).toBe(true)
  expect(message('es', 'common.close')).toBe('Cerrar')

  await settledAfter(1_000, ensureMessages('es', services))
  expect(fetch).toHaveBeenCalledTimes(1)
  expect(fetch.mock.lastCall?.[1].headers).toEqual({ 'If-None-Match': '"42"' })
  expect(arrived).not.toHaveBeenCalled()
  expect(files.write).not.toHaveBeenCalled()
})

test('a newer catalog replaces the stored one', async () => {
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
  ['another locale', { status: 200, body: catalog('fr', 'Fermer') }],
  ['a version that is no text', { status: 200, body: catalog('de', 'Schließen', 42) }],
  [
    'a text that is none',
    { status: 200, body: '{"locale":"de","version":"1","messages":{"common.close":1}}' },
  ],
  ['no JSON', { status: 200, body: '<html>' }],
  ['a failure', { status: 500, body: catalog('de', 'Schließen') }],
])('%s is no catalog, and the next call asks again', async (_, answer) => {
  const { services, fetch, files } = phone([answer, answer], 'damaged')
  await settledAfter(0, Promise.all([ensureMessages('de', services), ensureMessages('de', services)]).then())
  expect(fetch).toHaveBeenCalledTimes(1)
  expect(await settledAfter(0, ensureMessages('de', services))).toBe(true)
  expect(fetch).toHaveBeenCalledTimes(2)
  expect(files.write).not.toHaveBeenCalled()
  expect(message('de', 'common.close')).toBe('Close')
})

test('the languages that ship with the app are never fetched', async () => {
  const { services, fetch, files } = phone([])
  await Promise.all([ensureMessages('en', services), ensureMessages('ko', services)])
  expect(fetch).not.toHaveBeenCalled()
  expect(files.read).not.toHaveBeenCalled()
})
