import type { z } from 'zod'
import {
  cancellationProfileHeaders,
  commerceProfileHeaders,
  simulationProfileHeaders,
  storePurchaseInput,
} from './commerceInputs'

test('a store purchase may leave out its product, campaign and price, which are then null', () => {
  const purchase = {
    platform: 'GOOGLE',
    idempotencyKey: '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b',
    receipt: 'receipt',
  } as const
  expect(storePurchaseInput.parse(purchase)).toEqual({
    ...purchase,
    productId: null,
    mmpContextId: null,
    storePrice: null,
  })
})

test('commerce profiles 2 and 3 can cancel test payments, but only profile 3 can simulate them', () => {
  const accepted = (schema: z.ZodType) =>
    [undefined, '1', '2', '3'].filter(
      profile => schema.safeParse(profile ? { 'x-vorda-commerce-profile': profile } : {}).success,
    )
  expect(accepted(commerceProfileHeaders)).toEqual([undefined, '1', '2', '3'])
  expect(accepted(cancellationProfileHeaders)).toEqual(['2', '3'])
  expect(accepted(simulationProfileHeaders)).toEqual(['3'])
})
