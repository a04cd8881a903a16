import { z } from 'zod'
import { CORE_UI_LOCALES } from '../languages'
import { lazySchema } from '../lazySchema'
import { emailAddressSchema } from './values'

// The production studio has its own accounts, separate from those of the app

const newPassword = () => z.string().min(8).max(128)
const linkToken = () => z.string().regex(/^[\w.-]{1,2048}$/)

export const StudioSessionSchema = lazySchema(() =>
  z.strictObject({
    user: z.strictObject({ id: z.string(), name: z.string(), email: z.email() }),
    workspaceId: z.guid(),
  }),
)
export type StudioSession = z.infer<typeof StudioSessionSchema>

/** Accepts passwords that would be too short for a new account. */
export const StudioLoginInputSchema = lazySchema(() =>
  z.strictObject({ email: z.email().max(320), password: z.string().min(1).max(128) }),
)
export type StudioLoginInput = z.infer<typeof StudioLoginInputSchema>

export const StudioSignInOptionsSchema = lazySchema(() =>
  z.strictObject({
    emailEnabled: z.boolean(),
    emailDelivery: z.enum(['LOCAL', 'SMTP', 'RESEND', 'UNAVAILABLE']),
    googleEnabled: z.boolean(),
    openAccess: z.boolean().optional(),
  }),
)
export type StudioSignInOptions = z.infer<typeof StudioSignInOptionsSchema>

export const StudioSignUpInputSchema = lazySchema(() =>
  z.strictObject({
    name: z.string().trim().min(1).max(100),
    email: emailAddressSchema(),
    password: newPassword(),
    locale: z.enum(CORE_UI_LOCALES).optional(),
  }),
)
export type StudioSignUpInput = z.infer<typeof StudioSignUpInputSchema>

export const StudioEmailInputSchema = lazySchema(() => z.strictObject({ email: emailAddressSchema() }))
export type StudioEmailInput = z.infer<typeof StudioEmailInputSchema>

export const StudioPasswordResetInputSchema = lazySchema(() =>
  z.strictObject({ token: linkToken(), newPassword: newPassword() }),
)
export type StudioPasswordResetInput = z.infer<typeof StudioPasswordResetInputSchema>

/** This response doesn't reveal whether the e-mail address has an account. */
export const StudioAcceptedSchema = lazySchema(() => z.strictObject({ accepted: z.literal(true) }))
export type StudioAccepted = z.infer<typeof StudioAcceptedSchema>

export const StudioGoogleStartInputSchema = lazySchema(() =>
  z.strictObject({ next: z.string().max(512).optional() }),
)
export type StudioGoogleStartInput = z.infer<typeof StudioGoogleStartInputSchema>

export const StudioRedirectSchema = lazySchema(() => z.strictObject({ url: z.url() }))
export type StudioRedirect = z.infer<typeof StudioRedirectSchema>

/** Not strict, because Google may add more parameters. */
export const StudioGoogleCallbackQuerySchema = lazySchema(() =>
  z.object({
    code: z.string().optional(),
    state: z.string().optional(),
    scope: z.string().optional(),
    authuser: z.string().optional(),
    prompt: z.string().optional(),
    hd: z.string().optional(),
    error: z.string().optional(),
    error_description: z.string().optional(),
    iss: z.string().optional(),
  }),
)
export type StudioGoogleCallbackQuery = z.infer<typeof StudioGoogleCallbackQuerySchema>

// Queries of the links in the studio's e-mails

export const StudioVerifyEmailQuerySchema = lazySchema(() =>
  z.strictObject({ token: linkToken(), callbackURL: z.string().optional() }),
)
export type StudioVerifyEmailQuery = z.infer<typeof StudioVerifyEmailQuerySchema>

export const StudioResetPasswordQuerySchema = lazySchema(() =>
  z.strictObject({ callbackURL: z.string().optional() }),
)
export type StudioResetPasswordQuery = z.infer<typeof StudioResetPasswordQuerySchema>
