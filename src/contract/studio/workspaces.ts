/*
 * Checks the data exchanged about workspaces: their members and invitations, credits, orders and
 * usage. Short builder functions at the top give timestamps, counts and workspace IDs one meaning
 * throughout, and the summary, member, invitation, wallet and order schemas are nested into
 * `StudioWorkspaceDetailSchema`. Responses are strict as well as inputs, so a response with an
 * extra field fails to parse until the field is added here. Timestamps stay strings after parsing.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import { emailAddressSchema } from './values'

/**
 * Without options, Zod accepts only UTC times that end in Z. A time with an offset such as +09:00,
 * or with no zone, is refused.
 */
const instant = () => z.iso.datetime()
const count = () => z.int().min(0)
const positive = () => z.int().min(1)
const workspaceKind = () => z.enum(['PERSONAL', 'TEAM'])
/**
 * The literal 'personal' stands beside real IDs, so code that takes a workspace ID can't assume a
 * GUID. `z.guid()` checks the hexadecimal 8-4-4-4-12 form but not the version or variant digits,
 * which `z.uuid()` would.
 */
const workspaceId = () => z.union([z.literal('personal'), z.guid()])

/**
 * Includes 'OWNER', so use it for roles that are read. Inputs that set a role take the narrower
 * `StudioWorkspaceAssignableRoleSchema`; a new role that can be given to members must be added to
 * both lists.
 */
export const StudioWorkspaceRoleSchema = lazySchema(() => z.enum(['OWNER', 'ADMIN', 'CREATOR', 'MEMBER']))
export type StudioWorkspaceRole = z.infer<typeof StudioWorkspaceRoleSchema>

/** The roles that a member can be given. "OWNER" can't be assigned. */
export const StudioWorkspaceAssignableRoleSchema = lazySchema(() => z.enum(['ADMIN', 'CREATOR', 'MEMBER']))
export type StudioWorkspaceAssignableRole = z.infer<typeof StudioWorkspaceAssignableRoleSchema>

export const StudioWorkspaceSummarySchema = lazySchema(() =>
  z.strictObject({
    workspaceId: workspaceId(),
    kind: workspaceKind(),
    name: z.string(),
    role: StudioWorkspaceRoleSchema,
    memberCount: positive(),
  }),
)
export type StudioWorkspaceSummary = z.infer<typeof StudioWorkspaceSummarySchema>

/**
 * Parsing doesn't check that `currentWorkspaceId` occurs in `workspaces`, so a lookup by that ID
 * needs a case for no match.
 */
export const StudioWorkspaceListSchema = lazySchema(() =>
  z.strictObject({
    user: z.strictObject({ id: z.string(), name: z.string(), email: z.string() }),
    workspaces: z.array(StudioWorkspaceSummarySchema),
    currentWorkspaceId: workspaceId(),
  }),
)
export type StudioWorkspaceList = z.infer<typeof StudioWorkspaceListSchema>

/**
 * Trimming comes before the length checks and changes the output. A name of three spaces becomes
 * empty and is refused, while 60 letters with a space at each end pass and come out as 60
 * characters.
 */
export const StudioWorkspaceNameInputSchema = lazySchema(() =>
  z.strictObject({ name: z.string().trim().min(1).max(60) }),
)
export type StudioWorkspaceNameInput = z.infer<typeof StudioWorkspaceNameInputSchema>

export const StudioProfileNameInputSchema = lazySchema(() =>
  z.strictObject({ name: z.string().trim().min(1).max(40) }),
)
export type StudioProfileNameInput = z.infer<typeof StudioProfileNameInputSchema>

/**
 * A new workspace has a GUID, so the 'personal' literal that `workspaceId()` allows is refused
 * here.
 */
export const StudioWorkspaceCreatedSchema = lazySchema(() => z.strictObject({ workspaceId: z.guid() }))
export type StudioWorkspaceCreated = z.infer<typeof StudioWorkspaceCreatedSchema>

export const StudioWorkspaceOkSchema = lazySchema(() => z.strictObject({ ok: z.literal(true) }))
export type StudioWorkspaceOk = z.infer<typeof StudioWorkspaceOkSchema>

// Members and invitations

export const StudioWorkspaceMemberSchema = lazySchema(() =>
  z.strictObject({
    userId: z.string(),
    name: z.string(),
    email: z.string(),
    role: StudioWorkspaceRoleSchema,
    joinedAt: instant(),
    /** True for the signed-in user. */
    you: z.boolean(),
  }),
)
export type StudioWorkspaceMember = z.infer<typeof StudioWorkspaceMemberSchema>

export const StudioWorkspaceInviteSchema = lazySchema(() =>
  z.strictObject({
    inviteId: z.guid(),
    email: z.string(),
    role: StudioWorkspaceAssignableRoleSchema,
    invitedAt: instant(),
    expiresAt: instant(),
    link: z.url(),
  }),
)
export type StudioWorkspaceInvite = z.infer<typeof StudioWorkspaceInviteSchema>

/**
 * One role applies to the whole batch of 1 to 20 addresses. Inviting people with different roles
 * takes separate requests.
 */
export const StudioWorkspaceInviteInputSchema = lazySchema(() =>
  z.strictObject({
    emails: z.array(emailAddressSchema()).min(1).max(20),
    role: StudioWorkspaceAssignableRoleSchema,
  }),
)
export type StudioWorkspaceInviteInput = z.infer<typeof StudioWorkspaceInviteInputSchema>

/**
 * A batch can succeed in part, so callers must read both lists. `mailed` is a single flag for the
 * whole result and doesn't tell addresses apart.
 */
export const StudioWorkspaceInviteResultSchema = lazySchema(() =>
  z.strictObject({
    sent: z.array(StudioWorkspaceInviteSchema),
    /** Addresses that got no invitation: already a member, already invited, or no seat left. */
    skipped: z.array(z.strictObject({ email: z.string(), reason: z.enum(['MEMBER', 'INVITED', 'SEATS']) })),
    mailed: z.boolean(),
  }),
)
export type StudioWorkspaceInviteResult = z.infer<typeof StudioWorkspaceInviteResultSchema>

export const StudioWorkspaceInviteAcceptedSchema = lazySchema(() =>
  z.strictObject({ workspaceId: z.guid(), name: z.string(), role: StudioWorkspaceRoleSchema }),
)
export type StudioWorkspaceInviteAccepted = z.infer<typeof StudioWorkspaceInviteAcceptedSchema>

export const StudioWorkspaceMemberRoleInputSchema = lazySchema(() =>
  z.strictObject({ role: StudioWorkspaceAssignableRoleSchema }),
)
export type StudioWorkspaceMemberRoleInput = z.infer<typeof StudioWorkspaceMemberRoleInputSchema>

// Wallet and billing

export const StudioBillingAddressSchema = lazySchema(() => {
  // Has no minimum length, so an address field may be empty, but its key must still be sent. A
  // blank address is an object of empty strings, not a missing one.
  const line = z.string().max(200)
  return z.strictObject({
    name: line,
    email: z.string().max(320),
    line1: line,
    line2: line,
    city: line,
    region: line,
    postalCode: line,
    taxId: line,
    country: z.string().regex(/^(?:[A-Z]{2})?$/),
  })
})
/**
 * `country` is either empty or two capital letters: 'KR' and '' pass, 'kr' and 'KOR' are refused.
 * The pattern checks the form only, not whether the code is assigned to a country.
 */
export type StudioBillingAddress = z.infer<typeof StudioBillingAddressSchema>

export const StudioPaymentModeSchema = lazySchema(() => z.enum(['TOSS', 'UNAVAILABLE']))
export type StudioPaymentMode = z.infer<typeof StudioPaymentModeSchema>

/**
 * Credits use their own amount schema, while dollars are whole cents: 1250 means 12.50 dollars.
 * Don't add the two kinds of amount together.
 */
export const StudioWorkspaceWalletSchema = lazySchema(() =>
  z.strictObject({
    availableCredits: StudioCreditAmountSchema,
    reservedCredits: StudioCreditAmountSchema,
    reservedRuns: count(),
    spentThisMonthCredits: StudioCreditAmountSchema,
    monthStart: instant(),
    addedLast28DaysUsdCents: count(),
  }),
)
export type StudioWorkspaceWallet = z.infer<typeof StudioWorkspaceWalletSchema>

/**
 * Nullable fields must be present, with null for no value. The won amount is null or at least 1,
 * never 0. `credited` is separate from `status`, and parsing doesn't check that they agree, so
 * read the one that the question is about.
 */
export const StudioWorkspaceOrderSchema = lazySchema(() =>
  z.strictObject({
    orderId: z.guid(),
    at: instant(),
    kind: z.enum(['TOP_UP', 'AUTO_TOP_UP']),
    status: z.enum(['PENDING', 'PAID', 'FAILED', 'CONFIRMING', 'CANCELED', 'EXPIRED']),
    amountUsdCents: positive(),
    credits: StudioCreditAmountSchema,
    invoiceNumber: z.string().nullable(),
    failureCode: z.string().nullable(),
    creditsExpireAt: instant().nullable(),
    provider: z.enum(['MOCK', 'TOSS', 'BANK_TRANSFER']),
    amountKrw: positive().nullable(),
    receiptUrl: z.url().max(2048).nullable(),
    credited: z.boolean(),
    depositDueAt: instant().nullable(),
  }),
)
export type StudioWorkspaceOrder = z.infer<typeof StudioWorkspaceOrderSchema>

/**
 * `toss` and `bankTransfer` are null or complete settings, each with its own whole-number exchange
 * rate. `paymentMode` has no value for bank transfers, so look at `bankTransfer` for those.
 */
export const StudioWorkspaceDetailSchema = lazySchema(() =>
  z.strictObject({
    current: StudioWorkspaceSummarySchema,
    members: z.array(StudioWorkspaceMemberSchema),
    invites: z.array(StudioWorkspaceInviteSchema),
    paymentMode: StudioPaymentModeSchema,
    wallet: StudioWorkspaceWalletSchema,
    toss: z.strictObject({ krwPerUsd: positive(), grantsCredits: z.boolean() }).nullable(),
    bankTransfer: z.strictObject({ krwPerUsd: positive(), depositHours: positive() }).nullable(),
    orders: z.array(StudioWorkspaceOrderSchema),
    billingAddress: StudioBillingAddressSchema,
  }),
)
export type StudioWorkspaceDetail = z.infer<typeof StudioWorkspaceDetailSchema>

export const StudioUsageRangeSchema = lazySchema(() =>
  z.enum(['24H', '7D', '30D', 'MONTH', 'LAST_MONTH', 'ALL']),
)
export type StudioUsageRange = z.infer<typeof StudioUsageRangeSchema>

/**
 * The totals and the breakdowns by day, model and member are separate values that parsing doesn't
 * reconcile. A member's `role` and `lastActivityAt` can be null, as can the `seconds` of a
 * generation, so displays need a fallback. `daily` uses plain calendar dates without a time,
 * unlike `from` and `to`.
 */
export const StudioUsageReportSchema = lazySchema(() =>
  z.strictObject({
    range: StudioUsageRangeSchema,
    from: instant(),
    to: instant(),
    spentCredits: StudioCreditAmountSchema,
    heldCredits: StudioCreditAmountSchema,
    heldRuns: count(),
    returnedCredits: StudioCreditAmountSchema,
    daily: z.array(z.strictObject({ date: z.iso.date(), credits: StudioCreditAmountSchema })),
    byModel: z.array(z.strictObject({ model: z.string(), credits: StudioCreditAmountSchema, runs: count() })),
    byMember: z.array(
      z.strictObject({
        userId: z.string(),
        name: z.string(),
        email: z.string(),
        role: StudioWorkspaceRoleSchema.nullable(),
        runs: count(),
        heldCredits: StudioCreditAmountSchema,
        usedCredits: StudioCreditAmountSchema,
        returnedCredits: StudioCreditAmountSchema,
        lastActivityAt: instant().nullable(),
      }),
    ),
    generations: z.array(
      z.strictObject({
        jobId: z.guid(),
        at: instant(),
        memberName: z.string(),
        projectTitle: z.string(),
        model: z.string(),
        resolution: z.string(),
        seconds: z.number().nullable(),
        charge: z.enum(['CHARGED', 'REFUNDED', 'PENDING']),
        credits: StudioCreditAmountSchema,
        refundedCredits: StudioCreditAmountSchema,
      }),
    ),
  }),
)
export type StudioUsageReport = z.infer<typeof StudioUsageReportSchema>
