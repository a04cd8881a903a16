import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** In a staff view, a staff member sees one channel as its members do, read-only and for a limited time. */
export const STAFF_VIEW_PATH = 'me/staff-view'
export const STAFF_VIEW_MINUTES = 60
/** The longest duration of a staff view, including extensions. */
export const STAFF_VIEW_MAX_MINUTES = 240

export const STAFF_VIEW_WRITE_ALLOWLIST: readonly string[] = Object.freeze([
  `PUT ${STAFF_VIEW_PATH}`,
  `DELETE ${STAFF_VIEW_PATH}`,
])
export const STAFF_VIEW_AUTH_ALLOWLIST: readonly string[] = Object.freeze(['get-session', 'sign-out'])

export const STAFF_VIEW_PAGES = Object.freeze([
  'dashboard',
  'content',
  'work',
  'analytics:overview',
  'analytics:content',
  'analytics:audience',
  'analytics:revenue',
  'community',
  'monetization',
  'settings',
] as const)
export type StaffViewPage = (typeof STAFF_VIEW_PAGES)[number]

/** The request header that names the page that the staff member has open. */
export const STAFF_VIEW_PAGE_HEADER = 'x-vorda-staff-page'

export const StaffViewStatusSchema = lazySchema(() => z.enum(['ACTIVE', 'EXPIRED', 'REVOKED', 'UNAVAILABLE']))
export type StaffViewStatus = z.infer<typeof StaffViewStatusSchema>

export const StaffViewSchema = lazySchema(() =>
  z.object({
    channelId: z.string(),
    channelName: z.string().nullable(),
    channelHandle: z.string().nullable(),
    startedAt: z.string(),
    expiresAt: z.string(),
    extendableUntil: z.string(),
    status: StaffViewStatusSchema,
  }),
)
export type StaffView = z.infer<typeof StaffViewSchema>

export const StaffViewStateSchema = lazySchema(() =>
  z.object({
    eligible: z.boolean(),
    superAdminMode: z.boolean(),
    view: StaffViewSchema.nullable(),
  }),
)
export type StaffViewState = z.infer<typeof StaffViewStateSchema>

export const StaffViewStartInputSchema = lazySchema(() => z.strictObject({ channelId: z.guid() }))
export type StaffViewStartInput = z.infer<typeof StaffViewStartInputSchema>

/** Present on a channel that is shown in a staff view. */
export const ChannelStaffViewSchema = lazySchema(() =>
  z.object({
    readOnly: z.literal(true),
    expiresAt: z.string(),
  }),
)
export type ChannelStaffView = z.infer<typeof ChannelStaffViewSchema>

/** `path` is written without "/api/" and without a query string. */
export const staffViewAllowsRequest = (method: string, path: string): boolean =>
  method === 'GET' || method === 'HEAD' || STAFF_VIEW_WRITE_ALLOWLIST.includes(`${method} ${path}`)

export const staffViewAllowsAuth = (call: string): boolean => STAFF_VIEW_AUTH_ALLOWLIST.includes(call)

export const staffViewPage = (header: string | null | undefined): StaffViewPage | null =>
  STAFF_VIEW_PAGES.find(page => page === header) ?? null
