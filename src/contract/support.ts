import { z } from 'zod'
import { DataModeSchema, LocaleSchema, SupportCategorySchema, SupportStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'

/** A single line of 1 to 128 characters. */
const deviceText = () =>
  z
    .string()
    .trim()
    .min(1)
    .max(128)
    .regex(/^[\u0020-\u007e\u0080-\uffff]+$/)

export const SupportMessageSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    author: z.enum(['CUSTOMER', 'STAFF', 'KB']),
    body: z.string(),
    createdAt: z.string(),
    kbArticleId: z.string().nullable(),
  }),
)
export type SupportMessage = z.infer<typeof SupportMessageSchema>

export const SupportCaseSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    subject: z.string(),
    category: SupportCategorySchema,
    status: SupportStatusSchema,
    orderId: z.string().nullable(),
    messages: z.array(SupportMessageSchema),
    createdAt: z.string(),
    updatedAt: z.string(),
  }),
)
export type SupportCase = z.infer<typeof SupportCaseSchema>

/**
 * A new support case. The length of the texts is limited only in `supportInput`, which validates the request.
 */
export const SupportInputSchema = lazySchema(() =>
  z.object({
    subject: z.string(),
    category: SupportCategorySchema,
    message: z.string(),
    orderId: z.string().optional(),
    kbArticleId: z.string().optional(),
    timeZone: z.string().optional(),
    diagnostics: SupportDiagnosticsSchema.optional(),
    signalOnly: z.boolean().optional(),
  }),
)
export type SupportInput = z.infer<typeof SupportInputSchema>

/** A help article. */
export const KnowledgeArticleSchema = lazySchema(() =>
  z.object({
    category: z.enum(['GENERAL', 'PLAYBACK']),
    policyVersion: z.string(),
    effectiveFrom: z.string(),
    effectiveUntil: z.string().nullable(),
    dataMode: DataModeSchema,
    id: z.string(),
    title: z.string(),
    body: z.string(),
    locale: LocaleSchema,
    version: z.int().min(0),
  }),
)
export type KnowledgeArticle = z.infer<typeof KnowledgeArticleSchema>

export const SupportInboxSchema = lazySchema(() =>
  z.object({ cases: z.array(SupportCaseSchema), articles: z.array(KnowledgeArticleSchema) }),
)
export type SupportInbox = z.infer<typeof SupportInboxSchema>

/** Details of the phone and the app's build that are sent with a support case. */
export const SupportDiagnosticsSchema = lazySchema(() =>
  z.strictObject({
    platform: z.enum(['ios', 'android']),
    appVersion: deviceText().nullable(),
    buildVersion: deviceText().nullable(),
    runtimeVersion: deviceText().nullable(),
    updateId: z.guid().nullable(),
    /** True when the app runs the code it was installed with, and no downloaded update. */
    isEmbeddedLaunch: z.boolean().nullable(),
    modelName: deviceText().nullable(),
    osVersion: deviceText().nullable(),
  }),
)
export type SupportDiagnostics = z.infer<typeof SupportDiagnosticsSchema>
