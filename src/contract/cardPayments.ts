import { z } from 'zod'
import { lazySchema } from './lazySchema'

// Values that a checkout in the browser passes between the payment provider and the service.

/**
 * Client keys for the payment provider's test mode, in which no money moves. Keys that start with "test_gck_"
 * belong to the provider's payment widget.
 */
export const TestClientKeySchema = lazySchema(() => z.string().regex(/^test_g?ck_\w{8,200}$/))
export const TestWidgetKeySchema = lazySchema(() => z.string().regex(/^test_gck_\w{8,200}$/))

/** The id that the payment provider has for the buyer. */
export const CustomerKeySchema = lazySchema(() => z.string().regex(/^[\w=.@-]{22,255}$/))

export const PaymentKeySchema = lazySchema(() => z.string().regex(/^[\w-]{1,200}$/))

/** Sent to the service after the provider approved a payment. */
export const PaymentConfirmInputSchema = lazySchema(() =>
  z.strictObject({ paymentKey: PaymentKeySchema, amount: z.int().min(1).max(50_000_000) }),
)
export type PaymentConfirmInput = z.infer<typeof PaymentConfirmInputSchema>

/** Sent to the service after the provider refused a payment or the buyer cancelled it. */
export const PaymentFailInputSchema = lazySchema(() =>
  z.strictObject({ code: z.string().regex(/^[A-Z\d_]{1,64}$/), message: z.string().max(512).optional() }),
)
export type PaymentFailInput = z.infer<typeof PaymentFailInputSchema>
