import { mina, openApp, refusal } from './fixtures/openApp'

beforeEach(() => jest.useFakeTimers())

test('a language picked before the session has loaded is sent to the service once the viewer is known', async () => {
  const early = openApp()
  early.service.viewer = () => mina
  const picked = early.session.get().setLocale('ko')
  await early.start()
  await picked
  expect(early.written).toEqual(['ko'])
  expect(early.session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })
})

test('a language picked by a guest is stored on the phone, but not sent to the service', async () => {
  const guest = openApp()
  await guest.start()
  await guest.session.get().setLocale('ko')
  expect(guest.written).toEqual([])
  expect(guest.session.get().locale).toBe('ko')
  expect(guest.phone.locale).toBe('ko')
})

test.each([
  ['is sent once the viewer is known', mina, ['ko']],
  ['is not sent for a guest', null, []],
])('a language picked while the service is unreachable is applied, and %s', async (_, found, sent) => {
  const { service, session, start, written, answered, tell, settle } = openApp()
  service.viewer = () => refusal(0, 'NETWORK_ERROR')
  await start()
  await session.get().setLocale('ko')
  expect(session.get()).toMatchObject({ locale: 'ko', error: expect.stringMatching(/[가-힣]/) })

  service.viewer = () => found
  tell(answered)
  await settle()
  expect(written).toEqual(sent)
  expect(session.get()).toMatchObject({ locale: 'ko', error: null })
})

test('when two languages are picked quickly, the last one is used, even if its translations load first', async () => {
  const { service, session, start, written, words, settle } = openApp()
  service.viewer = () => mina
  await start()
  words.set('ja', new Promise(resolve => setTimeout(resolve, 3000)))
  void session.get().setLocale('ja')
  void session.get().setLocale('ko')
  await settle()
  await jest.advanceTimersByTimeAsync(3000)
  expect(written).toEqual(['ja', 'ko'])
  expect(session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })
})

test('a language picked while the session is loading is still used afterwards', async () => {
  const { service, session, start, words, activity } = openApp()
  await start()
  const after = <Answer>(ms: number, answer: Answer) =>
    new Promise<Answer>(resolve => setTimeout(() => resolve(answer), ms))
  words.set('ja', after(100, undefined))
  service.viewer = () => after(500, null)
  void session.get().setLocale('ja')
  activity.change(true)
  await jest.advanceTimersByTimeAsync(500)
  expect(session.get().locale).toBe('ja')
  expect(session.get().t('Home', '홈', 'ホーム')).toBe('ホーム')
})

test('a language that the service refuses is not applied', async () => {
  const { service, session, start } = openApp()
  service.viewer = () => mina
  service.pick = () => refusal(503)
  await start()
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 503 })
  expect(session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: null } })
})

test('a picked language is applied when the first request to save it gets no response but the second succeeds', async () => {
  const { service, session, start } = openApp()
  service.viewer = () => mina
  await start()
  const { pick } = service
  service.pick = () => {
    service.pick = pick
    return refusal(0)
  }
  await session.get().setLocale('ko')
  expect(session.get()).toMatchObject({ locale: 'ko', viewer: { uiLocale: 'ko' } })
})

test('if the service never confirms a picked language, the app keeps the former one and saves it at the service again', async () => {
  const { service, phone, session, start, written, answered, tell, settle } = openApp()
  service.viewer = () => mina
  await start()
  const { pick } = service
  service.pick = () => refusal(0)
  service.viewer = () => refusal(0)
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 0 })
  await settle()

  const next = openApp('ja', phone.unsent)
  service.pick = pick
  service.viewer = () => ({ ...mina, uiLocale: 'ko' })
  tell(answered)
  await settle()
  expect(written).toEqual(['ko', 'ko', 'en'])
  expect(session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: 'en' } })
  expect(phone.unsent).toBeNull()

  // Simulates an app that was closed before it could reach the service, and is now started again.
  next.service.viewer = service.viewer
  await next.start()
  expect(next.session.get()).toMatchObject({ locale: 'en', viewer: { uiLocale: 'en' } })
  expect(next.phone.unsent).toBeNull()
})

test.each([
  ['on the same phone', async () => {}],
  ["after the first viewer's session has ended", async (end: () => Promise<void>) => end()],
])('an unsent language is not sent for another viewer who signs in %s', async (_, between) => {
  const { service, session, start, written, answered, tell, settle } = openApp()
  const { pick } = service
  service.viewer = () => mina
  await start()
  service.pick = service.viewer = () => refusal(0)
  await expect(session.get().setLocale('ko')).rejects.toMatchObject({ status: 0 })
  await settle()

  service.pick = pick
  await between(async () => {
    service.viewer = () => refusal(401)
    tell(answered)
    await settle()
  })
  service.viewer = () => ({ ...mina, id: 'jun', uiLocale: 'ja' })
  await session.get().refresh()
  expect(written).toEqual(['ko', 'ko'])
  expect(session.get()).toMatchObject({ locale: 'ja', viewer: { id: 'jun', uiLocale: 'ja' } })
})
