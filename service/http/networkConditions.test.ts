import { createService } from '../createService'

let service: Awaited<ReturnType<typeof createService>>
beforeAll(async () => {
  service = await createService({ port: 4650, app: { serve: async () => {} }, onFault: console.error })
})
afterAll(() => service.close())

async function signUp() {
  const answer = await fetch(`${service.url}/api/auth/sign-up/email`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', origin: service.url },
    body: JSON.stringify({ name: 'Ana', email: 'ana@vorda.example', password: 'rain-or-shine' }),
  })
  return answer.text()
}
const mails = async () => (await fetch(`${service.url}/service/mails`)).json()

test('a request takes effect when only its response is lost, but not when the service is unreachable', async () => {
  service.setNetworkConditions({ kind: 'away' })
  await expect(signUp()).rejects.toThrow('fetch failed')
  expect(await mails()).toEqual([])
  service.setNetworkConditions({ kind: 'lost' })
  await expect(signUp()).rejects.toThrow('terminated')
  expect(await mails()).toMatchObject([{ to: 'ana@vorda.example' }])
})

test('the page `/service` can simulate errors for certain paths only, and refuses an invalid HTTP status', async () => {
  const set = (form: Record<string, string>) =>
    fetch(`${service.url}/service`, { method: 'POST', body: new URLSearchParams(form), redirect: 'manual' })
  expect((await set({ kind: 'refused', calls: '/api/me', status: '429' })).status).toBe(303)
  expect((await fetch(`${service.url}/api/me`)).status).toBe(429)
  expect((await fetch(`${service.url}/api/catalog`)).status).toBe(200)
  expect((await set({ kind: 'refused', status: '99' })).status).toBe(400)
})
