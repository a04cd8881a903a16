import { createAsk } from '@/client/createAsk'
import type { ApiCall } from '@/client/http/createApiClient'
import { phone, push } from '@/platform/push/fake'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createDevicePush } from './createDevicePush'

const GUEST = { viewerId: null, locale: 'en' } as const

test('sends the withdrawal of a consent only after the consent itself, even if the service is slow', async () => {
  const answers: (() => void)[] = []
  const sent: unknown[] = []
  const ask = createAsk(((_: string, { body }: { body: { promoConsent: boolean } }) => {
    sent.push(body.promoConsent)
    return new Promise<{ promoConsentAt: string | null }>(resolve =>
      answers.push(() => resolve({ promoConsentAt: body.promoConsent ? '2026-05-08T00:00:00Z' : null })),
    )
  }) as ApiCall)
  const device = createDevicePush({ phone: push, store: createMemoryStore(), askAs: () => ask })
  const agreed = device.register(GUEST, { promoConsent: true })
  const stopped = device.register(GUEST, { promoConsent: false })
  await new Promise(setImmediate)
  expect(sent).toEqual([true])
  answers[0]?.()
  await agreed
  await new Promise(setImmediate)
  answers[1]?.()
  await stopped
  expect(sent).toEqual([true, false])
  expect(device.get().promoConsentAt).toBeNull()
})

test("the phone's permission dialog also opens for a guest who declines promotional notifications", async () => {
  const bodies: object[] = []
  const ask = createAsk((async (_: string, { body }: { body: object }) => {
    bodies.push(body)
    return { promoConsentAt: null }
  }) as ApiCall)
  const store = createMemoryStore()
  const device = createDevicePush({ phone: push, store, askAs: () => ask })
  await device.enable(GUEST, 'News', false, true)
  expect(phone.permissionRequests).toBe(1)
  expect(bodies).toEqual([expect.objectContaining({ promoConsent: false })])
  expect(bodies[0]).not.toHaveProperty('nightConsent')
  expect(JSON.parse((await store.getItemAsync('vorda_push_prompt')) ?? '')).toMatchObject({
    asked: 1,
    done: true,
  })
})
