import { createCreatorWebsite, type CreatorWebsiteServices } from './createCreatorWebsite'

const ORIGIN = 'https://www.vorda.example'
const PARTNERS = '/ko/creators/partners/sns'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const prepared = () => jest.advanceTimersByTimeAsync(0)

/** Opens a page of the website. `heard` contains the messages that the app has sent to that page. */
async function open(services: Partial<CreatorWebsiteServices> = {}) {
  let nonces = 0
  const does = {
    leaveScreen: jest.fn(),
    refreshSession: jest.fn(),
    openPage: jest.fn(),
    openBrowser: jest.fn(async () => {}),
    confirmLeave: jest.fn(async () => false),
    exportText: jest.fn(async () => true),
    showFailure: jest.fn(),
    onNavigate: jest.fn(),
  }
  const tools = createCreatorWebsite({
    origin: ORIGIN,
    destination: PARTNERS,
    viewerId: 'mina',
    allowLoopback: false,
    uuid: () => `nonce-${++nonces}`,
    cookieLine: async () => 'session=1',
    ...does,
    ...services,
  })
  const heard: Record<string, unknown>[] = []
  const goBack = jest.fn()
  tools.setSiteView({
    goBack,
    run: script => heard.push(JSON.parse(/detail: (.*) \}\)\);/.exec(script)?.[1] ?? '{}')),
  })
  tools.start()
  await prepared()

  const load = (path: string) => tools.handleLoadRequest(tools.get().nonce, ORIGIN + path, true)
  const say = (type: string, fields: object = {}, nonce = tools.get().nonce) =>
    tools.receiveMessage(tools.get().nonce, JSON.stringify({ ...fields, type, nonce }), ORIGIN + PARTNERS)
  load(PARTNERS)
  return { tools, does, heard, goBack, load, say }
}

test('ignores messages from an earlier load of the page, and file exports before the page is ready', async () => {
  const { tools, does, say } = await open()
  say('export', { name: 'a.txt', text: '' })
  say('ready', {}, 'nonce-0')
  expect(tools.get().ready).toBe(false)
  expect(does.exportText).not.toHaveBeenCalled()
  say('ready')
  say('export', { name: 'a.txt', text: '' })
  expect(tools.get().ready).toBe(true)
  expect(does.exportText).toHaveBeenCalledTimes(1)
})

test('leaves a page without unsaved changes at once, but asks the viewer if the page does not respond', async () => {
  const { tools, does, heard, say } = await open()
  say('ready')
  tools.back()
  tools.back()
  expect(heard).toEqual([{ type: 'back', requestId: 1, nonce: 'nonce-1' }])
  say('back', { dirty: false, requestId: 7 })
  expect(does.leaveScreen).not.toHaveBeenCalled()
  say('back', { dirty: false, requestId: 1 })
  expect(does.leaveScreen).toHaveBeenCalledTimes(1)

  tools.back()
  say('keyboard', { requestId: 2 })
  await jest.advanceTimersByTimeAsync(2000)
  expect(does.confirmLeave).not.toHaveBeenCalled()
  tools.back()
  await jest.advanceTimersByTimeAsync(2000)
  expect(does.confirmLeave).toHaveBeenCalledTimes(1)
  expect(does.leaveScreen).toHaveBeenCalledTimes(1)
})

test('asks the viewer before leaving a page that is checking the session again', async () => {
  const { tools, does, heard, say } = await open()
  tools.back()
  expect(does.leaveScreen).toHaveBeenCalledTimes(1)
  say('ready')
  say('verifying')
  tools.back()
  await prepared()
  expect(does.confirmLeave).toHaveBeenCalledTimes(1)
  expect(does.leaveScreen).toHaveBeenCalledTimes(1)
  say('ready')
  tools.navigate('/ko/creator-center/c1')
  expect(heard.at(-1)).toMatchObject({ type: 'leave', nonce: 'nonce-1' })
})

test('a retry after an error reloads the page that the viewer was on', async () => {
  const { tools, load, say } = await open()
  say('ready')
  load('/ko/creator-center/c1/settings')
  tools.handleLoadError('nonce-1', `${ORIGIN}/ko/creator-center/c1/settings`, 500)
  expect(tools.get().failed).toBe(true)
  tools.retry()
  await prepared()
  const { nonce, request } = tools.get()
  expect(nonce).toBe('nonce-2')
  expect(request?.uri).toContain(encodeURIComponent('/ko/creator-center/c1/settings'))
})

test.each([
  [401, 1],
  [409, 1],
  [500, 0],
])('when the page fails with status %i, the session is reloaded %i time(s)', async (status, times) => {
  const { tools, does } = await open()
  tools.handleLoadError('nonce-1', `${ORIGIN}/other.png`, status)
  expect(tools.get().failed).toBe(false)
  tools.handleLoadError('nonce-1', ORIGIN + PARTNERS, status)
  expect(tools.get().failed).toBe(true)
  expect(does.refreshSession).toHaveBeenCalledTimes(times)
})

test('shows an error if a page does not load within 30 seconds, but not if a loaded page takes longer to check the session', async () => {
  const { tools, say } = await open()
  say('ready')
  say('verifying')
  await jest.advanceTimersByTimeAsync(60_000)
  expect(tools.get().failed).toBe(false)
  const { tools: late } = await open()
  await jest.advanceTimersByTimeAsync(30_000)
  expect(late.get().failed).toBe(true)
})
