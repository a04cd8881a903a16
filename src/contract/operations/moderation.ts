/*
 * Declares the endpoints for translating channel posts and comments, and for deleting, blocking,
 * moderating and reporting comments and their authors. An entry lists the HTTP method, path
 * pattern, code string and response schema, then the input schema where there is one, and passes
 * through defineOperations. The two small response shapes that belong to these routes are built
 * here, and the rest are imported from the contract modules.
 */
import { z } from 'zod'
import { postTranslationPreferenceInput, postTranslationReadInput } from '../channelPosts'
import { CommentTranslationResultSchema, CommentTranslationSettingsSchema, deleted } from '../comments'
import {
  channelCommentBlock,
  commentTranslationDemandInput,
  commentTranslationPreferenceInput,
  moderationInput,
  reportInput,
} from '../communityInputs'
import { lazySchema } from '../lazySchema'
import { block, blocks, channelCommentUnblock, moderation, reportResult } from '../moderation'
import { PublicChannelPostSchema } from '../posts'
import { defineOperations } from './defineOperations'

/**
 * The literal makes a receipt with `ok: false` fail to parse, and `queued` must be a whole number
 * from 0 up, so 0 passes while -1 and 1.5 fail.
 */
const translationReadReceipt = lazySchema(() =>
  z.object({ ok: z.literal(true), pending: z.boolean(), queued: z.int().min(0) }),
)
/**
 * Both the GET and the PUT of the post preference answer with this shape, so a change here affects
 * both.
 */
const translationPreference = lazySchema(() => z.object({ enabled: z.boolean() }))

/**
 * channelCommentBlock and block serve as response and input at once, so a field added to either
 * becomes part of the request as well. A channel block is set through a comment's id but removed
 * through the channel's id and `:userId`.
 */
export const moderationOperations = defineOperations({
  recordPostTranslationRead: [
    'POST',
    'beta/channel-posts/:id/translation-reads',
    'C03',
    translationReadReceipt,
    postTranslationReadInput,
  ],
  postTranslation: ['GET', 'beta/channel-posts/:id/translation', 'C03', PublicChannelPostSchema],
  postTranslationPreference: ['GET', 'beta/post-translation-preference', 'C03', translationPreference],
  setPostTranslationPreference: [
    'PUT',
    'beta/post-translation-preference',
    'C03',
    translationPreference,
    postTranslationPreferenceInput,
  ],
  commentTranslationDemand: [
    'POST',
    'beta/comment-translations/demand',
    'C06',
    CommentTranslationResultSchema,
    commentTranslationDemandInput,
  ],
  commentTranslationStatus: ['GET', 'beta/comment-translations', 'C06', CommentTranslationResultSchema],
  commentTranslationPreference: [
    'GET',
    'beta/comment-translation-preference',
    'C06',
    CommentTranslationSettingsSchema,
  ],
  setCommentTranslationPreference: [
    'PUT',
    'beta/comment-translation-preference',
    'C06',
    CommentTranslationSettingsSchema,
    commentTranslationPreferenceInput,
  ],

  deleteChannelComment: ['DELETE', 'beta/comments/:id/channel-moderation', 'C06', deleted],
  blockChannelCommentAuthor: [
    'PUT',
    'beta/comments/:id/channel-block',
    'C06',
    channelCommentBlock,
    channelCommentBlock,
  ],
  channelCommentBlocks: ['GET', 'beta/channels/:id/comment-blocks', 'O12', blocks],
  unblockChannelCommentAuthor: [
    'DELETE',
    'beta/channels/:id/comment-blocks/:userId',
    'O12',
    channelCommentUnblock,
  ],
  moderateComment: ['PUT', 'beta/comments/:id/moderation', 'O12,AD01', moderation, moderationInput],
  reportComment: ['POST', 'beta/comments/:id/reports', 'C06', reportResult, reportInput],

  blockedUsers: ['GET', 'beta/blocks', 'C06', blocks],
  setUserBlocked: ['PUT', 'beta/users/:id/block', 'C06', block, block],
})
