import { z } from 'zod'
import { lazySchema } from './lazySchema'

// What a checkout in the browser passes between the payment provider and the service.

/** Keys that cannot move money. The provider's payment window and its widget have one of their own each. */
export const TestClientKeySchema = lazySchema(() => z.string().regex(/^test_g?ck_\w{8,200}$/))
export const TestWidgetKeySchema = lazySchema(() => z.string().regex(/^test_gck_\w{8,200}$/))

/** The buyer as the provider knows them. */
export const CustomerKeySchema = lazySchema(() => z.string().regex(/^[\w=.@-]{22,255}$/))

export const PaymentKeySchema = lazySchema(() => z.string().regex(/^[\w-]{1,200}$/))

/** The provider's approval. */
export const PaymentConfirmInputSchema = lazySchema(() =>
  z.strictObject({ paymentKey: PaymentKeySchema, amount: z.int().min(1).max(50_000_000) }),
)
export type PaymentConfirmInput = z.infer<typeof PaymentConfirmInputSchema>

/** The provider's refusal, or that the buyer gave up. */
export const PaymentFailInputSchema = lazySchema(() =>
  z.strictObject({ code: z.string().regex(/^[A-Z\d_]{1,64}$/), message: z.string().max(512).optional() }),
)
export type PaymentFailInput = z.infer<typeof PaymentFailInputSchema>
