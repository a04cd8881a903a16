/*
 * Lists every operation that the studio's web client can call, each with its method, path,
 * response schema and, where it has one, request schema. Most schemas come from the neighbouring
 * modules, and the small wrappers used only here are defined first. The `operation` helper then
 * turns each row into an endpoint definition under `studio/`. Options mark what differs from a
 * plain JSON call: redirects and files use another transport and `nonJsonResponse`, uploads are
 * multipart, and some creating calls take an idempotency key from the body. The tests count the
 * rows by these traits, so adding or removing one means updating those numbers.
 */
import { z } from 'zod'
import {
  defineEndpoint,
  type EndpointDefinition,
  type EndpointMethod,
  type EndpointOptions,
} from '../endpoint'
import { lazySchema } from '../lazySchema'
import { nonJsonResponse } from '../operations/responseSchemas'
import {
  AcademyAdminCourseSchema,
  AcademyCourseInputSchema,
  AcademyCourseSchema,
  AcademyCourseUpdateSchema,
  AcademyLibraryItemSchema,
  AcademyPaymentConfigSchema,
  AcademyPaymentConfirmInputSchema,
  AcademyPaymentCreateInputSchema,
  AcademyPaymentOrderSchema,
  AcademyPlaybackSchema,
  AcademyProgressInputSchema,
  AcademyProgressSchema,
} from './academy'
import {
  OmbrixTermsAgreeInputSchema,
  OmbrixTermsAgreementSchema,
  StudioFeedbackInputSchema,
  StudioFeedbackResultSchema,
  StudioOwnWaitlistSchema,
  StudioWaitlistApplyInputSchema,
  StudioWaitlistApplyResultSchema,
} from './access'
import { StudioAssetListSchema, StudioAssetSchema } from './assets'
import {
  StudioCreditAccountSchema,
  StudioCreditGiftSeenInputSchema,
  StudioCreditLedgerPageSchema,
} from './credits'
import { StudioSaveDraftInputSchema, StudioViewerStateSchema } from './drafts'
import { StudioExecutionCatalogSchema } from './executionCatalog'
import {
  StudioImageCatalogSchema,
  StudioImageJobSchema,
  StudioImageQuoteSchema,
  StudioImageRequestSchema,
  StudioImageSubmitSchema,
} from './imageJobs'
import {
  studioAssetQueryWire,
  studioCreditLedgerQueryWire,
  studioFileQueryWire,
  studioJobQueryWire,
  studioJobRefreshQueryWire,
} from './inputs'
import {
  StudioCreateHandoffInputSchema,
  StudioDeleteJobsInputSchema,
  StudioEmptyInputSchema,
  StudioFavoriteInputSchema,
  StudioJobDeleteResultSchema,
  StudioJobListSchema,
  StudioJobSchema,
  StudioPrivateHandoffManifestSchema,
  StudioRetryArchiveBodySchema,
} from './jobs'
import { StudioJobRefreshPageSchema, StudioJobStatusResponseSchema } from './jobStatus'
import {
  StudioAssetUploadFieldsSchema,
  StudioLargeUploadBeginInputSchema,
  StudioLargeUploadBeginSchema,
  StudioLargeUploadCompleteInputSchema,
  StudioLargeUploadPartsInputSchema,
  StudioLargeUploadPartsSchema,
} from './largeUploads'
import {
  StudioBankTransferOrderCreateInputSchema,
  StudioBankTransferOrderSchema,
  StudioTossConfigSchema,
  StudioTossConfirmInputSchema,
  StudioTossFailInputSchema,
  StudioTossOrderCreateInputSchema,
  StudioTossOrderSchema,
} from './orders'
import { StudioQuoteResponseSchema, StudioSubmitInputSchema } from './quotes'
import { StudioRequestSnapshotSchema } from './requests'
import {
  StudioAcceptedSchema,
  StudioEmailInputSchema,
  StudioGoogleCallbackQuerySchema,
  StudioGoogleStartInputSchema,
  StudioLoginInputSchema,
  StudioPasswordResetInputSchema,
  StudioRedirectSchema,
  StudioResetPasswordQuerySchema,
  StudioSessionSchema,
  StudioSignInOptionsSchema,
  StudioSignUpInputSchema,
  StudioVerifyEmailQuerySchema,
} from './signIn'
import { StudioOkSchema } from './workerTasks'
import {
  StudioAssemblyRevisionSchema,
  StudioWorkflowQuerySchema,
  StudioWorkflowStateSchema,
} from './workflow'
import {
  StudioAdoptTakeInputSchema,
  StudioAssemblyScopeInputSchema,
  StudioConfirmCutsInputSchema,
  StudioCreateAssemblyInputSchema,
  StudioCreateProjectInputSchema,
  StudioCreateSceneInputSchema,
  StudioDeleteLibraryInputSchema,
  StudioRegisterSourceInputSchema,
  StudioRegisterTakeInputSchema,
  StudioRestoreCompositionInputSchema,
  StudioSaveWorkflowDraftInputSchema,
  StudioSelectAssemblyInputSchema,
  StudioSetLibraryCoverInputSchema,
  StudioUpdateCompositionInputSchema,
  StudioUpdateProjectInputSchema,
  StudioUpsertEpisodeInputSchema,
  StudioUpsertLibraryBindingsInputSchema,
} from './workflowInputs'
import {
  StudioBillingAddressSchema,
  StudioProfileNameInputSchema,
  StudioUsageRangeSchema,
  StudioUsageReportSchema,
  StudioWorkspaceCreatedSchema,
  StudioWorkspaceDetailSchema,
  StudioWorkspaceInviteAcceptedSchema,
  StudioWorkspaceInviteInputSchema,
  StudioWorkspaceInviteResultSchema,
  StudioWorkspaceListSchema,
  StudioWorkspaceMemberRoleInputSchema,
  StudioWorkspaceNameInputSchema,
  StudioWorkspaceOkSchema,
} from './workspaces'

// Schemas that only the list of operations below uses

const imageRequest = lazySchema(() => z.strictObject({ request: StudioImageRequestSchema }))
/**
 * The answer to an image quote. `requestHash` is separate from the quote and may be any string,
 * since its format isn't checked here. Like the other wrappers it is strict, so a field that the
 * service adds to the answer fails to parse until it is listed here.
 */
const imageQuote = lazySchema(() =>
  z.strictObject({ requestHash: z.string(), quote: StudioImageQuoteSchema }),
)
/**
 * One page of image jobs. `nextCursor` must be present, and null means that there is nothing to
 * continue from. To read on, the client sends it as the `cursor` of `imageJobsQuery`, which
 * accepts only a GUID. The number of jobs in a page isn't limited here.
 */
const imageJobPage = lazySchema(() =>
  z.strictObject({ jobs: z.array(StudioImageJobSchema), nextCursor: z.string().nullable() }),
)
/**
 * Filters and paging for the list of image jobs. All four parameters are optional, but a project
 * and a scene only work as a pair. The refinement compares whether each is undefined: with
 * neither, true === true passes, and with both, false === false passes. With only `projectId`,
 * false === true is false and the query fails. An empty `sceneId=` doesn't count as left out,
 * because an empty string isn't undefined, and it fails as a GUID. `limit` stays text, as query
 * values arrive that way, so its conversion and range are left to the reader of the query.
 */
const imageJobsQuery = lazySchema(() =>
  z
    .strictObject({
      cursor: z.guid().optional(),
      limit: z.string().optional(),
      projectId: z.guid().optional(),
      sceneId: z.guid().optional(),
    })
    .refine(({ projectId, sceneId }) => (projectId === undefined) === (sceneId === undefined), {
      error: 'projectId and sceneId must be provided together',
    }),
)

/** Not strict, because the URL of a poster may have more parameters. */
const posterQuery = lazySchema(() => z.object({ v: z.string().optional(), retry: z.string().optional() }))

/**
 * Unlike `StudioQuoteInputSchema`, this schema doesn't check whether a paid upscale has a `source`. The
 * service checks that itself.
 */
const quoteRequest = lazySchema(() => z.strictObject({ request: StudioRequestSnapshotSchema }))

/**
 * The range of a usage report comes from the query, as the operation is a GET without a body.
 * Being strict, this schema refuses any other parameter, unlike `posterQuery`, which ignores the
 * ones it doesn't know.
 */
const usageQuery = lazySchema(() => z.strictObject({ range: StudioUsageRangeSchema }))

/**
 * The courses as learners get them. Administrators get `adminCourseList`, which has the same
 * `courses` key but a different item schema, so the two mustn't be swapped in the table. An empty
 * list is valid.
 */
const courseList = lazySchema(() => z.strictObject({ courses: z.array(AcademyCourseSchema) }))
/**
 * A single course sits under `course` rather than at the top level, so the client must unwrap it.
 * Administrators' answers use the same key with their own schema.
 */
const course = lazySchema(() => z.strictObject({ course: AcademyCourseSchema }))
/**
 * The key is `items`, not `courses`, because a library entry has its own schema and isn't a plain
 * course.
 */
const library = lazySchema(() => z.strictObject({ items: z.array(AcademyLibraryItemSchema) }))
/**
 * Only true is accepted, so `{ enrolled: false }` fails to parse. A refused enrolment therefore
 * has to be reported as an error rather than with this answer.
 */
const enrolled = lazySchema(() => z.strictObject({ enrolled: z.literal(true) }))
/**
 * Belongs to an operation with the audience 'admin'. That option has to be set in the table, as
 * choosing this schema doesn't restrict who may call.
 */
const adminCourseList = lazySchema(() => z.strictObject({ courses: z.array(AcademyAdminCourseSchema) }))
/**
 * Shared by creating a course, which answers with 201, and updating one. Both return the course
 * itself, so the client can show the saved version without reading the list again.
 */
const adminCourse = lazySchema(() => z.strictObject({ course: AcademyAdminCourseSchema }))
/**
 * Shared by creating, confirming and reconciling an academy payment. Each step answers with the
 * order, so the client can take its new state from the response. A change to this wrapper affects
 * all three operations.
 */
const order = lazySchema(() => z.strictObject({ order: AcademyPaymentOrderSchema }))

/**
 * Fills in what all rows share, so a row gives its path without `studio/` and without a leading
 * slash: 'images/quote' becomes 'studio/images/quote'. The response comes before the request, and
 * both are plain Zod types, so the compiler doesn't notice if they are swapped. An operation
 * without a body can leave the request out, but if it has options it must pass null first, as
 * `studioImageJobs` does for its query. An upload also passes null and describes its form fields
 * with `multipartFields`. Success statuses such as 201, 202 or 303 are given in the options.
 */
const operation = (
  operationId: string,
  method: EndpointMethod,
  path: string,
  response: z.ZodType,
  request: z.ZodType | null = null,
  options?: EndpointOptions,
) => defineEndpoint(operationId, method, `studio/${path}`, 'DEV01', response, request, options)

/** The operations of the production studio's web client. No screen of the app calls them. */
// prettier-ignore
export const studioEndpoints: readonly EndpointDefinition[] = [
  operation('studioImageCatalog', 'GET', 'images/catalog', StudioImageCatalogSchema),
  operation('studioImageQuote', 'POST', 'images/quote', imageQuote, imageRequest),
  operation('studioImageJobs', 'GET', 'images/jobs', imageJobPage, null, { query: imageJobsQuery }),
  operation('studioImageSubmit', 'POST', 'images/jobs', StudioImageJobSchema, StudioImageSubmitSchema, { idempotency: 'body', successStatuses: [202] }),
  operation('studioImageByIntent', 'GET', 'images/jobs/by-intent/:id', StudioImageJobSchema),
  operation('studioImageJob', 'GET', 'images/jobs/:id', StudioImageJobSchema),
  operation('studioImageFavorite', 'PATCH', 'images/jobs/:id/favorite', StudioImageJobSchema, StudioFavoriteInputSchema),
  operation('studioFeedback', 'POST', 'feedback', StudioFeedbackResultSchema, StudioFeedbackInputSchema),
  operation('studioAuthConfig', 'GET', 'auth/config', StudioSignInOptionsSchema),
  operation('studioGoogleSignInStart', 'POST', 'auth/sign-in/google', StudioRedirectSchema, StudioGoogleStartInputSchema),
  operation('studioGoogleCallback', 'GET', 'auth/callback/google', nonJsonResponse, null, { transport: 'auth', query: StudioGoogleCallbackQuerySchema, successStatuses: [303] }),
  operation('studioSignUp', 'POST', 'auth/sign-up/email', StudioAcceptedSchema, StudioSignUpInputSchema),
  operation('studioResendVerification', 'POST', 'auth/send-verification-email', StudioAcceptedSchema, StudioEmailInputSchema),
  operation('studioRequestPasswordReset', 'POST', 'auth/request-password-reset', StudioAcceptedSchema, StudioEmailInputSchema),
  operation('studioResetPassword', 'POST', 'auth/reset-password', StudioAcceptedSchema, StudioPasswordResetInputSchema),
  operation('studioVerifyEmailLink', 'GET', 'auth/verify-email', nonJsonResponse, null, { transport: 'auth', query: StudioVerifyEmailQuerySchema, successStatuses: [303] }),
  operation('studioResetPasswordLink', 'GET', 'auth/reset-password/:token', nonJsonResponse, null, { transport: 'auth', query: StudioResetPasswordQuerySchema, successStatuses: [303] }),
  operation('studioOwnWaitlist', 'GET', 'waitlist', StudioOwnWaitlistSchema),
  operation('studioApplyWaitlist', 'POST', 'waitlist', StudioWaitlistApplyResultSchema, StudioWaitlistApplyInputSchema),
  operation('studioAgreeTerms', 'POST', 'terms', OmbrixTermsAgreementSchema, OmbrixTermsAgreeInputSchema),
  operation('studioSession', 'GET', 'session', StudioSessionSchema),
  operation('studioLogin', 'POST', 'session', StudioSessionSchema, StudioLoginInputSchema),
  operation('studioLogout', 'DELETE', 'session', StudioOkSchema),
  operation('studioState', 'GET', 'state', StudioViewerStateSchema),
  operation('studioSaveDraft', 'PUT', 'drafts', StudioViewerStateSchema, StudioSaveDraftInputSchema),
  operation('studioCatalog', 'GET', 'catalog', StudioExecutionCatalogSchema),
  operation('studioAssets', 'GET', 'assets', StudioAssetListSchema, null, { query: studioAssetQueryWire }),
  operation('studioUploadAsset', 'POST', 'assets', StudioAssetSchema, null, { successStatuses: [201, 202], multipart: true, multipartFields: StudioAssetUploadFieldsSchema }),
  operation('studioLargeUploadBegin', 'POST', 'assets/large-uploads', StudioLargeUploadBeginSchema, StudioLargeUploadBeginInputSchema, { successStatuses: [201] }),
  operation('studioLargeUploadParts', 'POST', 'assets/large-uploads/parts', StudioLargeUploadPartsSchema, StudioLargeUploadPartsInputSchema),
  operation('studioLargeUploadComplete', 'POST', 'assets/large-uploads/complete', StudioAssetSchema, StudioLargeUploadCompleteInputSchema, { successStatuses: [201, 202] }),
  operation('studioAssetPoster', 'GET', 'assets/:id/poster', nonJsonResponse, null, { transport: 'bytes', query: posterQuery, successStatuses: [200, 202] }),
  operation('studioAssetFile', 'GET', 'assets/:id/file', nonJsonResponse, null, { transport: 'bytes', query: studioFileQueryWire, successStatuses: [200, 206] }),
  operation('studioQuote', 'POST', 'quote', StudioQuoteResponseSchema, quoteRequest),
  operation('studioCreditGiftSeen', 'POST', 'credit-gifts/seen', StudioOkSchema, StudioCreditGiftSeenInputSchema),
  operation('studioCreditAccount', 'GET', 'credit-account', StudioCreditAccountSchema),
  operation('studioWorkspaces', 'GET', 'workspaces', StudioWorkspaceListSchema),
  operation('studioWorkspaceCreate', 'POST', 'workspaces', StudioWorkspaceCreatedSchema, StudioWorkspaceNameInputSchema, { successStatuses: [201] }),
  operation('studioProfileName', 'PUT', 'workspaces/profile', StudioWorkspaceOkSchema, StudioProfileNameInputSchema),
  operation('studioWorkspaceDetail', 'GET', 'workspace', StudioWorkspaceDetailSchema),
  operation('studioWorkspaceRename', 'PATCH', 'workspace', StudioWorkspaceOkSchema, StudioWorkspaceNameInputSchema),
  operation('studioWorkspaceDelete', 'DELETE', 'workspace', StudioWorkspaceOkSchema),
  operation('studioWorkspaceLeave', 'POST', 'workspace/leave', StudioWorkspaceOkSchema, StudioEmptyInputSchema),
  operation('studioWorkspaceInvite', 'POST', 'workspace/invites', StudioWorkspaceInviteResultSchema, StudioWorkspaceInviteInputSchema),
  operation('studioWorkspaceInviteResend', 'POST', 'workspace/invites/:id/resend', StudioWorkspaceOkSchema, StudioEmptyInputSchema),
  operation('studioWorkspaceInviteRevoke', 'DELETE', 'workspace/invites/:id', StudioWorkspaceOkSchema),
  operation('studioWorkspaceInviteAccept', 'POST', 'workspace-invites/:id/accept', StudioWorkspaceInviteAcceptedSchema, StudioEmptyInputSchema),
  operation('studioWorkspaceMemberRole', 'PATCH', 'workspace/members/:id', StudioWorkspaceOkSchema, StudioWorkspaceMemberRoleInputSchema),
  operation('studioWorkspaceMemberRemove', 'DELETE', 'workspace/members/:id', StudioWorkspaceOkSchema),
  operation('studioWorkspaceUsage', 'GET', 'workspace/usage', StudioUsageReportSchema, null, { query: usageQuery }),
  operation('studioWorkspaceBillingAddress', 'PUT', 'workspace/billing-address', StudioBillingAddressSchema, StudioBillingAddressSchema),
  operation('studioWorkspaceTossConfig', 'GET', 'workspace/toss/config', StudioTossConfigSchema),
  operation('studioWorkspaceTossOrderCreate', 'POST', 'workspace/toss/orders', StudioTossOrderSchema, StudioTossOrderCreateInputSchema, { idempotency: 'body', successStatuses: [201] }),
  operation('studioWorkspaceTossOrder', 'GET', 'workspace/toss/orders/:id', StudioTossOrderSchema),
  operation('studioWorkspaceTossConfirm', 'POST', 'workspace/toss/orders/:id/confirm', StudioTossOrderSchema, StudioTossConfirmInputSchema),
  operation('studioWorkspaceTossFail', 'POST', 'workspace/toss/orders/:id/fail', StudioTossOrderSchema, StudioTossFailInputSchema),
  operation('studioWorkspaceTossRecheck', 'POST', 'workspace/toss/orders/:id/recheck', StudioTossOrderSchema),
  operation('studioWorkspaceBankTransferOrderCreate', 'POST', 'workspace/bank-transfer/orders', StudioBankTransferOrderSchema, StudioBankTransferOrderCreateInputSchema, { idempotency: 'body', successStatuses: [201] }),
  operation('studioWorkspaceBankTransferOrder', 'GET', 'workspace/bank-transfer/orders/:id', StudioBankTransferOrderSchema),
  operation('studioWorkspaceBankTransferReport', 'POST', 'workspace/bank-transfer/orders/:id/report', StudioBankTransferOrderSchema, StudioEmptyInputSchema),
  operation('studioWorkspaceBankTransferCancel', 'POST', 'workspace/bank-transfer/orders/:id/cancel', StudioBankTransferOrderSchema, StudioEmptyInputSchema),
  operation('studioCreditLedger', 'GET', 'credit-ledger', StudioCreditLedgerPageSchema, null, { query: studioCreditLedgerQueryWire }),
  operation('studioJobs', 'GET', 'jobs', StudioJobListSchema, null, { query: studioJobQueryWire }),
  operation('studioJobRefresh', 'GET', 'job-refresh', StudioJobRefreshPageSchema, null, { query: studioJobRefreshQueryWire }),
  operation('studioJobStatus', 'GET', 'job-status/:id', StudioJobStatusResponseSchema),
  operation('studioSubmitJob', 'POST', 'jobs', StudioJobSchema, StudioSubmitInputSchema, { idempotency: 'body', successStatuses: [202] }),
  operation('studioJob', 'GET', 'jobs/:id', StudioJobSchema),
  operation('studioCancelJob', 'POST', 'jobs/:id/cancel', StudioJobSchema, StudioEmptyInputSchema),
  operation('studioFavoriteJob', 'PATCH', 'jobs/:id/favorite', StudioJobSchema, StudioFavoriteInputSchema),
  operation('studioRetryArchive', 'POST', 'jobs/:id/retry-archive', StudioJobSchema, StudioRetryArchiveBodySchema, { idempotency: 'body' }),
  operation('studioDeleteJobs', 'POST', 'jobs/delete', StudioJobDeleteResultSchema, StudioDeleteJobsInputSchema),
  operation('studioDeleteJob', 'POST', 'jobs/:id/delete', StudioJobDeleteResultSchema, StudioEmptyInputSchema),
  operation('studioRestoreJob', 'POST', 'jobs/:id/restore', StudioJobSchema, StudioEmptyInputSchema),
  operation('studioCreateHandoff', 'POST', 'handoffs', StudioPrivateHandoffManifestSchema, StudioCreateHandoffInputSchema, { idempotency: 'body', successStatuses: [201] }),
  operation('studioHandoff', 'GET', 'handoffs/:id', StudioPrivateHandoffManifestSchema),
  operation('studioWorkflowState', 'GET', 'workflow/state', StudioWorkflowStateSchema, null, { query: StudioWorkflowQuerySchema }),
  operation('studioCreateProject', 'POST', 'workflow/projects', StudioWorkflowStateSchema, StudioCreateProjectInputSchema),
  operation('studioUpdateProject', 'POST', 'workflow/project', StudioWorkflowStateSchema, StudioUpdateProjectInputSchema),
  operation('studioUpsertEpisode', 'POST', 'workflow/episode', StudioWorkflowStateSchema, StudioUpsertEpisodeInputSchema),
  operation('studioCreateScene', 'POST', 'workflow/scenes', StudioWorkflowStateSchema, StudioCreateSceneInputSchema),
  operation('studioSaveWorkflowDraft', 'PUT', 'workflow/draft', StudioWorkflowStateSchema, StudioSaveWorkflowDraftInputSchema),
  operation('studioDeleteLibrary', 'POST', 'workflow/library/delete', StudioWorkflowStateSchema, StudioDeleteLibraryInputSchema),
  operation('studioSetLibraryCover', 'POST', 'workflow/library/cover', StudioWorkflowStateSchema, StudioSetLibraryCoverInputSchema),
  operation('studioUpsertLibrary', 'POST', 'workflow/library', StudioWorkflowStateSchema, StudioUpsertLibraryBindingsInputSchema),
  operation('studioConfirmCuts', 'POST', 'workflow/cuts', StudioWorkflowStateSchema, StudioConfirmCutsInputSchema),
  operation('studioRegisterSource', 'POST', 'workflow/sources', StudioWorkflowStateSchema, StudioRegisterSourceInputSchema),
  operation('studioRegisterTake', 'POST', 'workflow/replacements', StudioWorkflowStateSchema, StudioRegisterTakeInputSchema),
  operation('studioAdoptTake', 'POST', 'workflow/adopt', StudioWorkflowStateSchema, StudioAdoptTakeInputSchema),
  operation('studioUpdateComposition', 'POST', 'workflow/composition', StudioWorkflowStateSchema, StudioUpdateCompositionInputSchema),
  operation('studioCreateAssembly', 'POST', 'workflow/assemblies', StudioAssemblyRevisionSchema, StudioCreateAssemblyInputSchema, { idempotency: 'body' }),
  operation('studioReadAssembly', 'GET', 'workflow/assemblies/:id', StudioAssemblyRevisionSchema, null, { query: StudioWorkflowQuerySchema }),
  operation('studioSelectAssembly', 'POST', 'workflow/select-assembly', StudioWorkflowStateSchema, StudioSelectAssemblyInputSchema),
  operation('studioRestoreComposition', 'POST', 'workflow/restore', StudioWorkflowStateSchema, StudioRestoreCompositionInputSchema),
  operation('studioCancelAssembly', 'POST', 'workflow/cancel-assembly', StudioAssemblyRevisionSchema, StudioAssemblyScopeInputSchema),
  operation('studioAcademyCourses', 'GET', 'academy/courses', courseList),
  operation('studioAcademyCourse', 'GET', 'academy/courses/:courseId', course),
  operation('studioAcademyLibrary', 'GET', 'academy/library', library),
  operation('studioAcademyEnroll', 'POST', 'academy/courses/:courseId/enroll', enrolled, StudioEmptyInputSchema),
  operation('studioAcademyPlayback', 'GET', 'academy/courses/:courseId/lessons/:lessonId/playback', AcademyPlaybackSchema),
  operation('studioAcademyProgress', 'PUT', 'academy/courses/:courseId/lessons/:lessonId/progress', AcademyProgressSchema, AcademyProgressInputSchema),
  operation('studioAcademyAdminCourses', 'GET', 'academy/admin/courses', adminCourseList, null, { audience: 'admin' }),
  operation('studioAcademyCreateCourse', 'POST', 'academy/admin/courses', adminCourse, AcademyCourseInputSchema, { audience: 'admin', successStatuses: [201] }),
  operation('studioAcademyUpdateCourse', 'PUT', 'academy/admin/courses/:courseId', adminCourse, AcademyCourseUpdateSchema, { audience: 'admin' }),
  operation('studioAcademyPaymentConfig', 'GET', 'academy/payment/config', AcademyPaymentConfigSchema),
  operation('studioAcademyPaymentOrderCreate', 'POST', 'academy/payment/orders', order, AcademyPaymentCreateInputSchema, { idempotency: 'body', successStatuses: [201] }),
  operation('studioAcademyPaymentConfirm', 'POST', 'academy/payment/orders/:orderId/confirm', order, AcademyPaymentConfirmInputSchema),
  operation('studioAcademyPaymentReconcile', 'POST', 'academy/payment/orders/:orderId/reconcile', order, StudioEmptyInputSchema),
]
