/*
 * Declares the endpoints for health checks, the signed-in viewer's account, staff modes, Apple
 * sign-in, creator pages and the library. Each row pairs a method and path with the schemas of its
 * response and request, and `defineOperations` turns the table into typed endpoints. No request is
 * handled here.
 */
import { z } from 'zod'
import { CreatorDetailSchema } from '../catalog'
import { SuperAdminModeInputSchema, SuperAdminModeSchema } from '../commerceInputs'
import { accessInput, accountDeletionInput, birthDateInput } from '../consumerInputs'
import { health, healthReady, ready } from '../health'
import { lazySchema } from '../lazySchema'
import { LibraryActivityPageSchema, LibrarySchema } from '../library'
import { AppleAuthorizationInputSchema, AppleAuthorizationSchema, AppleNonceSchema } from '../signInNonce'
import { StaffViewStartInputSchema, StaffViewStateSchema } from '../staffView'
import { AccountDeletionSchema, ViewerSchema } from '../viewer'
import { ok } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * A strict acknowledgement: it carries no id or other detail of the application.
 */
const partnerApplicationResult = lazySchema(() => z.strictObject({ accepted: z.literal(true) }))
/**
 * `agreed` must be true, so an application without agreement fails validation. `message` is the
 * one field that may be left out.
 */
const partnerApplicationInput = lazySchema(() =>
  z.strictObject({
    /** "non" is a non-exclusive partnership, "ex" an exclusive one. */
    type: z.enum(['non', 'ex']),
    email: z.string().max(320),
    link: z.string().max(600),
    message: z.string().max(4000).optional(),
    agreed: z.literal(true),
    locale: z.string(),
  }),
)

/**
 * The keys are the operation ids, and they also select a query schema in `defineOperations`, so
 * renaming one can change its query. `healthReady` lists 503 as a success, so a not-ready answer
 * is still read with the `healthReady` schema. The three staff view rows share one path, differ by
 * method and return the same state. `deleteAccount` is a DELETE that takes a request body.
 */
export const accountOperations = defineOperations({
  health: ['GET', 'health', 'DEV01', health],
  healthReady: ['GET', 'health/ready', 'DEV01', healthReady, null, { successStatuses: [200, 503] }],
  ready: ['GET', 'ready', 'DEV01', ready],
  developmentAccess: ['POST', 'dev-access', 'DEV01', ok, accessInput],

  superAdminMode: ['GET', 'me/super-admin-mode', 'A03', SuperAdminModeSchema],
  setSuperAdminMode: ['PUT', 'me/super-admin-mode', 'A03', SuperAdminModeSchema, SuperAdminModeInputSchema],
  staffView: ['GET', 'me/staff-view', 'A03', StaffViewStateSchema],
  startStaffView: ['PUT', 'me/staff-view', 'A03', StaffViewStateSchema, StaffViewStartInputSchema],
  endStaffView: ['DELETE', 'me/staff-view', 'A03', StaffViewStateSchema],
  deleteAccount: ['DELETE', 'me', 'A03', AccountDeletionSchema, accountDeletionInput],
  cancelAccountDeletion: ['POST', 'me/deletion/cancel', 'A03', AccountDeletionSchema],
  setBirthDate: ['PUT', 'me/birth-date', 'A03', ViewerSchema, birthDateInput],
  appleNonce: ['POST', 'auth-nonce/apple', 'A03', AppleNonceSchema],
  storeAppleAuthorization: [
    'POST',
    'me/apple-authorization',
    'A03',
    AppleAuthorizationSchema,
    AppleAuthorizationInputSchema,
  ],

  creator: ['GET', 'creators/:slug', 'C03', CreatorDetailSchema],
  createCreatorPartnerApplication: [
    'POST',
    'creators/partner-applications',
    'C03',
    partnerApplicationResult,
    partnerApplicationInput,
    { successStatuses: [200] },
  ],
  library: ['GET', 'me/library', 'C07', LibrarySchema],
  libraryActivity: ['GET', 'beta/library-activity', 'C07', LibraryActivityPageSchema],
})
