import { z } from 'zod'
import { TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'
import { ChannelStaffViewSchema } from './staffView'

export const ChannelRoleSchema = lazySchema(() => z.enum(['OWNER', 'EDITOR', 'ANALYST']))
export type ChannelRole = z.infer<typeof ChannelRoleSchema>

/** The roles that a member can be given. "ANALYST" can't be assigned. */
export const AssignedChannelRoleSchema = lazySchema(() => z.enum(['OWNER', 'EDITOR']))
export type AssignedChannelRole = z.infer<typeof AssignedChannelRoleSchema>

/** A machine translation of the metadata of one channel ("CREATOR"), work, episode or video. */
export const MetadataTranslationCandidateSchema = lazySchema(() =>
  z.object({
    subjectType: z.enum(['CREATOR', 'WORK', 'EPISODE', 'VIDEO']),
    subjectId: z.string(),
    locale: TextLanguageSchema,
    sourceLanguage: TextLanguageSchema.nullish(),
    /** `fields` may be used only when the status is "DONE". */
    status: z.enum(['PENDING', 'PROCESSING', 'DONE', 'FAILED']),
    /** The translated texts by the name of the metadata field. */
    fields: z.record(z.string(), z.string()).optional(),
    /** Hash of the text that was translated. If it no longer matches, the source text has changed since. */
    sourceHash: z.string(),
    model: z.string().nullish(),
  }),
)
export type MetadataTranslationCandidate = z.infer<typeof MetadataTranslationCandidateSchema>

/** A channel, with the settings that its team can edit. */
export const ChannelSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    handle: z.string(),
    name: z.string(),
    bio: z.string(),
    imageUrl: z.string().nullable(),
    bannerUrl: z.string().nullable(),
    profileAssetId: z.string().nullable(),
    bannerAssetId: z.string().nullable(),
    links: z.array(z.object({ label: z.string(), url: z.string() })),
    /** The signed-in viewer's role in this channel, or null. */
    role: ChannelRoleSchema.nullable(),
    featuredWorkId: z.string().nullish(),
    translations: z.record(z.string(), z.object({ name: z.string(), bio: z.string() })).optional(),
    autoTranslatePosts: z.boolean().optional(),
    autoTranslateMetadata: z.boolean().optional(),
    reviewAutoMetadataTranslations: z.boolean().optional(),
    metadataSourceLanguage: TextLanguageSchema.optional(),
    metadataTranslationCandidates: z.array(MetadataTranslationCandidateSchema).optional(),
    staffView: ChannelStaffViewSchema.optional(),
  }),
)
export type Channel = z.infer<typeof ChannelSchema>

export const ChannelTranslationSettingsSchema = lazySchema(() =>
  z.object({
    autoTranslate: z.boolean(),
    reviewBeforePublish: z.boolean(),
  }),
)
export type ChannelTranslationSettings = z.infer<typeof ChannelTranslationSettingsSchema>

/** What the creator studio opens for the signed-in viewer: a channel, or the form to create one. */
export const StudioEntrySchema = lazySchema(() =>
  z.object({
    channelId: z.string().nullable(),
    needsOnboarding: z.boolean(),
  }),
)
export type StudioEntry = z.infer<typeof StudioEntrySchema>

export const ChannelMemberSchema = lazySchema(() =>
  z.object({
    userId: z.string(),
    name: z.string(),
    role: ChannelRoleSchema,
  }),
)
export type ChannelMember = z.infer<typeof ChannelMemberSchema>

export const role = lazySchema(() =>
  z.strictObject({ userId: z.string().min(1).max(128), role: AssignedChannelRoleSchema.nullable() }),
)
export type ChannelMemberRoleInput = z.infer<typeof role>

export const member = lazySchema(() =>
  z.strictObject({ email: z.string().trim().pipe(z.email().max(254)), role: AssignedChannelRoleSchema }),
)
export type NewChannelMemberInput = z.infer<typeof member>

/** The channel that the studio opens with. */
export const selection = lazySchema(() => z.strictObject({ channelId: z.guid() }))
export type StudioChannelInput = z.infer<typeof selection>

/** A null id removes that image from the channel. */
export const artwork = lazySchema(() =>
  z.strictObject({ profileAssetId: z.guid().nullable(), bannerAssetId: z.guid().nullable() }),
)
export type ChannelImagesInput = z.infer<typeof artwork>

export const featuredWork = lazySchema(() => z.strictObject({ workId: z.guid().nullable() }))
export type FeaturedWorkInput = z.infer<typeof featuredWork>
