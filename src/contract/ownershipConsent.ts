/*
 * Defines the data exchanged when a channel accepts or declines the ownership policy, and when an
 * episode is cast. The state schema carries the notice, the works and the latest receipt; the
 * input schema sends back a decision with the matching policy version, hashes and locale. Its
 * refinements run on the whole object, because they compare the decision with the chosen scope.
 */
import { z } from 'zod'
import { languageTagSchema, TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'
import { sha256Schema } from './sha256Schema'

/** The version of the service's ownership policy, which a channel accepts or declines for its works. */
export const CREATOR_OWNERSHIP_POLICY_VERSION = '2026-11-13.creator-ownership.v1'
/**
 * Limits only what a cast request may ask for: four languages pass, five fail.
 */
export const CAST_SUBTITLE_LANGUAGES_MAX = 4

export const OwnershipConsentDecisionSchema = lazySchema(() => z.enum(['ACCEPTED', 'DECLINED']))
export type OwnershipConsentDecision = z.infer<typeof OwnershipConsentDecisionSchema>

/**
 * The input identifies a work by the same `id` and `publishedVersion` but leaves out the title.
 */
export const OwnershipConsentWorkSchema = lazySchema(() =>
  z.object({
    id: z.guid(),
    title: z.string(),
    publishedVersion: z.int().min(1),
  }),
)
export type OwnershipConsentWork = z.infer<typeof OwnershipConsentWorkSchema>

/**
 * `policyVersion` is any string here, while the input demands the current constant, so receipts
 * for another policy version still parse after the constant changes.
 */
export const OwnershipConsentReceiptSchema = lazySchema(() =>
  z.object({
    id: z.guid(),
    idempotencyKey: z.guid(),
    decision: OwnershipConsentDecisionSchema,
    policyVersion: z.string(),
    createdAt: z.iso.datetime(),
    workIds: z.array(z.guid()),
    newWorksOwned: z.boolean(),
  }),
)
export type OwnershipConsentReceipt = z.infer<typeof OwnershipConsentReceiptSchema>

/**
 * `latest` is null when there is no receipt to report, but the key itself must be present.
 */
export const OwnershipConsentStateSchema = lazySchema(() =>
  z.object({
    channelId: z.guid(),
    enabled: z.boolean(),
    canConsent: z.boolean(),
    policyVersion: z.string(),
    noticeHash: z.string(),
    noticeText: z.string(),
    locale: z.string(),
    snapshotHash: z.string(),
    works: z.array(OwnershipConsentWorkSchema),
    latest: OwnershipConsentReceiptSchema.nullable(),
    futureWorksConsented: z.boolean(),
  }),
)
export type OwnershipConsentState = z.infer<typeof OwnershipConsentStateSchema>

/**
 * A creator's decision about the ownership policy. The hashes and versions tell the service exactly which
 * notice and which works the creator saw.
 */
export const OwnershipConsentInputSchema = lazySchema(() =>
  z
    .strictObject({
      decision: OwnershipConsentDecisionSchema,
      policyVersion: z.literal(CREATOR_OWNERSHIP_POLICY_VERSION),
      noticeHash: sha256Schema(),
      snapshotHash: sha256Schema(),
      locale: TextLanguageSchema,
      works: z.array(z.object({ id: z.guid(), publishedVersion: z.int().min(1) })).max(100),
      newWorksOwned: z.boolean(),
      acknowledged: z.literal(true),
      idempotencyKey: z.guid(),
    })
    .refine(({ works }) => new Set(works.map(work => work.id)).size === works.length, 'Duplicate work')
    .refine(
      ({ decision, newWorksOwned }) => decision === 'ACCEPTED' || !newWorksOwned,
      'Declining cannot consent to future works',
    )
    .refine(
      ({ decision, newWorksOwned, works }) => decision === 'DECLINED' || newWorksOwned || works.length > 0,
      'Select an explicit consent scope',
    ),
)
/**
 * The type does not show the refinements. An ACCEPTED decision with no works and `newWorksOwned:
 * false` compiles and still fails to parse.
 */
export type OwnershipConsentInput = z.infer<typeof OwnershipConsentInputSchema>

/**
 * The default applies when the key is missing, so `{}` parses to an empty language list.
 */
export const castSourceInput = lazySchema(() =>
  z.strictObject({
    subtitleLanguages: z.array(languageTagSchema()).max(CAST_SUBTITLE_LANGUAGES_MAX).default([]),
  }),
)
/**
 * Uses `z.input`, the type before defaults apply, so callers may omit `subtitleLanguages`;
 * `z.infer` would make it required.
 */
export type CastSourceInput = z.input<typeof castSourceInput>

/** What a TV needs to stream an episode without the phone. */
export const CastSourceSchema = lazySchema(() =>
  z.object({
    episodeId: z.string(),
    url: z.string(),
    contentType: z.literal('application/x-mpegURL'),
    expiresAt: z.string(),
    durationSeconds: z.number().min(0),
    subtitles: z.array(z.object({ language: languageTagSchema(), url: z.string() })),
  }),
)
export type CastSource = z.infer<typeof CastSourceSchema>
