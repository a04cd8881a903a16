import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** Included in Apple's identity token, so that the token can't be used a second time. */
export const AppleNonceSchema = lazySchema(() =>
  z.strictObject({ nonce: z.string().regex(/^[A-Za-z0-9_-]{43}$/) }),
)
export type AppleNonce = z.infer<typeof AppleNonceSchema>

export const AppleAuthorizationInputSchema = lazySchema(() =>
  z.strictObject({
    authorizationCode: z
      .string()
      .min(1)
      .max(512)
      .regex(/^[\x21-\x7e]+$/),
  }),
)
export type AppleAuthorizationInput = z.infer<typeof AppleAuthorizationInputSchema>

export const AppleAuthorizationSchema = lazySchema(() => z.strictObject({ stored: z.boolean() }))
export type AppleAuthorization = z.infer<typeof AppleAuthorizationSchema>
