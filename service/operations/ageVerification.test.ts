import { isProvenAdult } from '../records/ageProof'
import { createWorld } from '../world/createWorld'
import { ageVerificationHandlers as handlers } from './ageVerification'

test('viewers who use Korean must verify their age by phone, and each verification is accepted only once', async () => {
  const world = createWorld()
  const createdAt = new Date()
  const account = world.getOrCreateAccount({
    id: 'ada',
    email: '',
    name: 'Ada',
    emailVerified: true,
    createdAt,
  })
  const reader = { world, account, locale: 'en' } as const
  const call = { ...reader, params: {}, query: {} }

  await handlers.declareAdultVerification?.({ ...call, body: { confirmed: true } })
  expect(isProvenAdult(reader)).toBe(true)
  const korean = { ...reader, locale: 'ko' } as const
  expect(isProvenAdult(korean)).toBe(false)

  async function check(impUid: string, merchantUid?: string) {
    const started = await handlers.startAdultVerification?.({ ...call, body: undefined })
    const id = merchantUid ?? `${started?.merchantUid}`
    await handlers.completeAdultVerification?.({ ...call, body: { merchantUid: id, impUid } })
    return id
  }
  await expect(check('imp_minor_1')).rejects.toMatchObject({ code: 'ADULT_VERIFICATION_UNDERAGE' })
  expect(isProvenAdult(korean)).toBe(false)
  const used = await check('imp_adult_1')
  expect(isProvenAdult(korean)).toBe(true)
  await expect(check('imp_adult_1', used)).rejects.toMatchObject({ code: 'ADULT_VERIFICATION_NOT_FOUND' })
})
