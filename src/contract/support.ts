import { z } from 'zod'
import { DataModeSchema, LocaleSchema, SupportCategorySchema, SupportStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'

/** A line without control characters, trimmed. */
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

/** A new support case as plain values; what is sent has limits as well. */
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

/** The facts about the phone and the build that a support case carries, and nothing else. */
export const SupportDiagnosticsSchema = lazySchema(() =>
  z.strictObject({
    platform: z.enum(['ios', 'android']),
    appVersion: deviceText().nullable(),
    buildVersion: deviceText().nullable(),
    runtimeVersion: deviceText().nullable(),
    updateId: z.guid().nullable(),
    /** The app runs the code that it was installed with. */
    isEmbeddedLaunch: z.boolean().nullable(),
    modelName: deviceText().nullable(),
    osVersion: deviceText().nullable(),
  }),
)
export type SupportDiagnostics = z.infer<typeof SupportDiagnosticsSchema>
