import type { Ask } from '@/client/createAsk'
import { ClientError } from '@/client/http/ClientError'
import type { UploadPart, UploadSession } from '@/contract/uploads'
import { createAppActivity } from '@/platform/appActivity/fake'
import { setFileContent, filePicker, setNextPickedFile } from '@/platform/picker/fake'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createDirectUpload } from './createDirectUpload'

const PART = 8_388_608
const SIZE = 4.5 * PART
const KEY = 'vorda-upload-mina-ferry'

const etagOf = (partNumber: number) => `"part ${partNumber}"`
const receipts = (...numbers: number[]): UploadPart[] =>
  numbers.map(partNumber => ({ partNumber, etag: etagOf(partNumber) }))

/** Mocks a service with one upload session, and the storage service that receives the parts. */
function setUp({ held = receipts(), address = 'https://storage.example' } = {}) {
  const session: UploadSession = {
    id: 's1',
    workId: 'ferry',
    status: 'UPLOADING',
    partSize: PART,
    parts: held,
    assetId: null,
    errorCode: null,
  }
  const calls: { path: string; body: unknown }[] = []
  const sent: { url: string; length: number }[] = []
  const online = { on: true }

  async function answer(path: string, { body }: { body?: unknown } = {}) {
    if (!online.on) throw new ClientError('NETWORK_ERROR', 'Nobody answers.', 0)
    calls.push({ path, body })
    if (path.endsWith('/parts')) {
      const { partNumbers } = body as { partNumbers: number[] }
      return partNumbers.map(partNumber => ({ partNumber, url: `${address}/${partNumber}` }))
    }
    if (path.endsWith('/complete')) session.status = 'PROCESSING'
    if (path.endsWith('/abort')) session.status = 'ABORTED'
    return { ...session }
  }

  const store = createMemoryStore()
  const activity = createAppActivity()
  const open = () =>
    createDirectUpload({
      viewerId: 'mina',
      workId: 'ferry',
      ask: answer as Ask,
      send: async (url, init) => {
        const partNumber = Number(String(url).split('/').at(-1))
        sent.push({ url: String(url), length: (init.body as Uint8Array).length })
        expect(init.credentials).toBe('omit')
        return new Response(null, { headers: { etag: etagOf(partNumber) } })
      },
      picker: filePicker,
      store,
      activity,
      uuid: () => '7b0c7a3e-6f53-4d0a-9d55-0d8a7a1c9b11',
      locale: () => 'en',
      apiOrigin: 'https://api.example',
    })
  const asked = (ending: string) => calls.filter(({ path }) => path.endsWith(ending))
  return { open, store, activity, sent, asked, online }
}

const settled = () => new Promise(resolve => setTimeout(resolve, 0))
const film = (fill: number) => new Uint8Array(SIZE).fill(fill)
const pick = (uri: string, name = 'ferry.mov') => setNextPickedFile({ uri, name, size: null, type: null })

beforeEach(() => setFileContent('file:///ferry', film(1)))

test('a resumed upload sends only the missing parts, and then completes with the ETags of all parts', async () => {
  const { open, store, sent, asked } = setUp({ held: receipts(1, 3) })
  const first = open()
  first.start(() => {})
  pick('file:///ferry')
  await first.choose()
  const record = JSON.parse(store.getItem(KEY) ?? '')
  store.setItem(KEY, JSON.stringify({ ...record, sessionId: 's1' }))

  const upload = open()
  const refresh = jest.fn()
  const stop = upload.start(refresh)
  await settled()
  expect(upload.get()).toMatchObject({ transferred: 2 * PART, record: { displayName: 'ferry.mov' } })
  await upload.upload()
  expect(sent.map(({ url, length }) => [url.at(-1), length / PART])).toEqual([
    ['2', 1],
    ['4', 1],
    ['5', 0.5],
  ])
  expect(asked('/complete')[0]?.body).toEqual({ parts: receipts(1, 3, 2, 4, 5) })
  expect(upload.get()).toMatchObject({ error: null, session: { status: 'PROCESSING' } })
  expect(refresh).toHaveBeenCalled()
  stop()
})

test.each([
  [
    'another file of the same size',
    () => setFileContent('file:///other', film(2)),
    'file:///other',
    /original file/,
  ],
  ['a name that the service refuses', () => {}, 'file:///ferry', /file name can’t be used/],
])('an upload does not accept %s', async (what, prepare, uri, reason) => {
  const { open } = setUp()
  const upload = open()
  upload.start(() => {})
  const refusedName = what.startsWith('a name')
  if (!refusedName) {
    pick('file:///ferry')
    await upload.choose()
  }
  prepare()
  pick(uri, refusedName ? `${'a'.repeat(260)}.mp4` : 'ferry.mov')
  await upload.choose()
  expect(String(upload.get().error)).toMatch(reason)
  expect(upload.get().record?.uri ?? null).toBe(refusedName ? null : 'file:///ferry')
  // The app must delete its copy of a refused file, because the copy may take up 10 GB.
  expect(await filePicker.size(uri)).toBeNull()
})

test('shows an error and sends nothing when the storage URL does not use HTTPS', async () => {
  const { open, sent } = setUp({ address: 'http://storage.example' })
  const upload = open()
  upload.start(() => {})
  pick('file:///ferry')
  await upload.choose()
  await upload.upload()
  expect(String(upload.get().error)).toMatch('No valid upload URL')
  expect(sent).toEqual([])
})

test('keeps a cancelled upload on the phone until the service has confirmed the cancellation', async () => {
  const { open, store, asked, online } = setUp()
  const first = open()
  const stop = first.start(() => {})
  pick('file:///ferry')
  await first.choose()
  const record = JSON.parse(store.getItem(KEY) ?? '')
  store.setItem(KEY, JSON.stringify({ ...record, sessionId: 's1' }))
  stop()

  online.on = false
  const upload = open()
  upload.start(() => {})
  await settled()
  await upload.clear()
  expect(store.getItem(KEY)).not.toBeNull()
  online.on = true
  await upload.clear()
  expect(asked('/abort')).toHaveLength(1)
  expect(store.getItem(KEY)).toBeNull()
})

test('pauses an upload when the viewer leaves the app', async () => {
  const { open, activity, asked } = setUp()
  const upload = open()
  upload.start(() => {})
  pick('file:///ferry')
  await upload.choose()
  const end = upload.subscribe(() => {
    if (upload.get().transferred > 0) activity.change(false)
  })
  await upload.upload()
  end()
  expect(String(upload.get().error)).toMatch('Upload paused.')
  expect(asked('/complete')).toEqual([])
})

test('pauses an upload immediately, even while its file is still being checked', async () => {
  const { open, asked } = setUp()
  const upload = open()
  upload.start(() => {})
  pick('file:///ferry')
  await upload.choose()
  const digest = jest.spyOn(filePicker, 'digest').mockReturnValue(new Promise(() => {}))
  const running = upload.upload()
  await settled()
  upload.pause()
  await running
  digest.mockRestore()
  expect(String(upload.get().error)).toMatch('Upload paused.')
  expect(asked('/upload-sessions')).toEqual([])
})
