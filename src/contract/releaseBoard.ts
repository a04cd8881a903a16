import { z } from 'zod'
import { lazySchema } from './lazySchema'

export const RELEASE_SURFACES = Object.freeze([
  'platform',
  'studio-web',
  'app-store-ios',
  'app-store-android',
  'app-ota-ios',
  'app-ota-android',
] as const)
export const RELEASE_STATUSES = Object.freeze([
  'started',
  'success',
  'failure',
  'cancelled',
  'rolled_back',
] as const)
export const RELEASE_INGEST_MAX_BYTES = 8192
/** The largest accepted difference between the time in a release report and the service's clock. */
export const RELEASE_INGEST_CLOCK_SKEW_MS = 15 * 60_000
export const RELEASE_SIGNATURE_HEADER = 'x-vorda-release-signature'

/** The repository that releases are built from. All links in a release report must point to it. */
export const RELEASE_REPOSITORY_URL = 'https://source.vorda.example/vorda/vorda'

const repositoryUrl = () =>
  z
    .string()
    .max(300)
    .startsWith(`${RELEASE_REPOSITORY_URL}/`)
    .refine(address => /^[A-Za-z0-9._~%/?=&#+-]*$/.test(address.slice(RELEASE_REPOSITORY_URL.length)))

const versionText = () =>
  z
    .string()
    .max(32)
    .regex(/^(0|[1-9]\d{0,8})\.(0|[1-9]\d{0,8})\.(0|[1-9]\d{0,8})$/)

/** What the build pipeline reports about one release. */
export const ReleaseIngestInputSchema = lazySchema(() =>
  z.strictObject({
    surface: z.enum(RELEASE_SURFACES),
    tag: z
      .string()
      .max(80)
      .regex(/^[A-Za-z0-9._-]+$/)
      .nullable(),
    sha: z.string().regex(/^[0-9a-f]{40}$/),
    environment: z.literal('production'),
    status: z.enum(RELEASE_STATUSES),
    occurredAt: z.iso.datetime({ offset: true }),
    runUrl: repositoryUrl().nullable(),
    releaseUrl: repositoryUrl().nullable(),
    runtime: z
      .string()
      .max(20)
      .regex(/^[0-9A-Za-z._-]+$/)
      .optional(),
    rolloutPercent: z.int().min(0).max(100).optional(),
    updateGroup: z.guid().optional(),
    prs: z.array(z.int().positive()).max(50).optional(),
  }),
)
export type ReleaseIngestInput = z.infer<typeof ReleaseIngestInputSchema>

export const ReleaseIngestResultSchema = lazySchema(() => z.object({ stored: z.boolean() }))
export type ReleaseIngestResult = z.infer<typeof ReleaseIngestResultSchema>

export const ReleaseEventSchema = lazySchema(() =>
  z.object({
    surface: z.enum(RELEASE_SURFACES),
    tag: z.string().nullable(),
    sha: z.string(),
    status: z.enum(RELEASE_STATUSES),
    occurredAt: z.string(),
    runUrl: z.string().nullable(),
    releaseUrl: z.string().nullable(),
    runtime: z.string().nullable(),
    rolloutPercent: z.int().nullable(),
    updateGroup: z.string().nullable(),
    prs: z.array(z.int()),
  }),
)
export type ReleaseEvent = z.infer<typeof ReleaseEventSchema>

export const AppVersionPlatformPolicySchema = lazySchema(() =>
  z.object({
    minimum: versionText().nullable(),
    recommended: versionText().nullable(),
    storeUrl: z.url(),
    availableSince: z.string().nullish(),
  }),
)
export type AppVersionPlatformPolicy = z.infer<typeof AppVersionPlatformPolicySchema>

export const AppVersionPolicySchema = lazySchema(() =>
  z.object({ ios: AppVersionPlatformPolicySchema, android: AppVersionPlatformPolicySchema }),
)
export type AppVersionPolicy = z.infer<typeof AppVersionPolicySchema>

export const ReleaseSurfaceBoardSchema = lazySchema(() =>
  z.object({
    surface: z.enum(RELEASE_SURFACES),
    current: ReleaseEventSchema.nullable(),
    latest: ReleaseEventSchema.nullable(),
    rollbackTarget: ReleaseEventSchema.nullable(),
    events: z.array(ReleaseEventSchema),
  }),
)
export type ReleaseSurfaceBoard = z.infer<typeof ReleaseSurfaceBoardSchema>

export const ReleaseBoardSchema = lazySchema(() =>
  z.object({
    surfaces: z.array(ReleaseSurfaceBoardSchema),
    appVersionPolicy: AppVersionPolicySchema.nullable(),
    ingestConfigured: z.boolean(),
  }),
)
export type ReleaseBoard = z.infer<typeof ReleaseBoardSchema>
