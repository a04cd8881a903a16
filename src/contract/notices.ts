/*
 * Defines notices in two forms: the single-language item that viewers receive, and the staff form
 * that holds all translations with its publication and popup times. Staff input is trimmed and
 * limited in length, then checked for repeated languages and for the order of its dates. The
 * response schemas are strict, so a field added to a response must be added here too or parsing
 * fails.
 */
import { z } from 'zod'
import { UI_LOCALES, UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'

export const RICH_NOTICES_FEATURE = 'rich-notices-v1'

export const NOTICE_TITLE_MAX = 60
export const NOTICE_BODY_MAX = 2000
/**
 * Counts the markup as well as the visible text, after trimming.
 */
export const NOTICE_HTML_MAX = 20_000
/** The most notices that the service returns in one list. */
export const NOTICE_LIST_LIMIT = 50
export const NOTICE_POPUP_LIMIT = 10

/**
 * `publishedAt` cannot be null here, unlike in `adminNotice`, so an unpublished draft does not fit
 * this shape. By default Zod's ISO date-time wants a final `Z`, and refuses an offset such as
 * `+09:00`.
 */
export const noticeItem = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    locale: UiLocaleSchema,
    title: z.string(),
    /** Plain text, shown when there is no `html`. */
    body: z.string(),
    html: z.string().optional(),
    publishedAt: z.iso.datetime(),
  }),
)
export type NoticeItem = z.infer<typeof noticeItem>

export const noticeList = lazySchema(() => z.strictObject({ items: z.array(noticeItem) }))
export type NoticeList = z.infer<typeof noticeList>

export const noticePopups = lazySchema(() => z.strictObject({ items: z.array(noticeItem) }))
export type NoticePopups = z.infer<typeof noticePopups>

/**
 * Accepts an empty object and nothing more; any key is refused.
 */
export const noticeDismissInput = lazySchema(() => z.strictObject({}))

export const noticeDismissal = lazySchema(() => z.strictObject({ dismissed: z.literal(true) }))

/**
 * Trimming runs before the length checks. A title of only spaces becomes empty and fails, and
 * spaces around a 60-character title do not count against it.
 */
export const adminNoticeTranslation = lazySchema(() =>
  z.strictObject({
    locale: UiLocaleSchema,
    title: z.string().trim().min(1).max(NOTICE_TITLE_MAX),
    html: z.string().trim().min(1).max(NOTICE_HTML_MAX),
  }),
)
export type AdminNoticeTranslation = z.infer<typeof adminNoticeTranslation>

/**
 * A set drops repeats: `en`, `en` gives size 1 against length 2, so the result is false.
 */
const isOnePerLocale = (texts: readonly AdminNoticeTranslation[]) =>
  new Set(texts.map(text => text.locale)).size === texts.length

/** Returns false for a malformed date, because the schema of that date already reports it. */
const endsTooEarly = (start: string | null, end: string | null) =>
  start !== null && end !== null && Date.parse(end) <= Date.parse(start)

/** A notice as staff write it. */
export const adminNoticeInput = lazySchema(() =>
  z
    .strictObject({
      translations: z.array(adminNoticeTranslation).min(1).max(UI_LOCALES.length),
      publishedAt: z.iso.datetime().nullable(),
      popup: z.boolean(),
      popupEndsAt: z.iso.datetime().nullable(),
    })
    .refine(notice => isOnePerLocale(notice.translations), {
      path: ['translations'],
      error: 'one entry per language',
    })
    .refine(notice => !endsTooEarly(notice.publishedAt, notice.popupEndsAt), {
      path: ['popupEndsAt'],
      error: 'the popup must end after it starts',
    }),
)
export type AdminNoticeInput = z.infer<typeof adminNoticeInput>

export const AdminNoticeStatusSchema = lazySchema(() => z.enum(['DRAFT', 'SCHEDULED', 'PUBLISHED']))
export type AdminNoticeStatus = z.infer<typeof AdminNoticeStatusSchema>

/**
 * Does not repeat the length limits or the cross-field rules of `adminNoticeInput`; those apply
 * when staff submit, not when a notice is read back.
 */
export const adminNotice = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    status: AdminNoticeStatusSchema,
    publishedAt: z.iso.datetime().nullable(),
    popup: z.boolean(),
    popupEndsAt: z.iso.datetime().nullable(),
    translations: z.array(z.strictObject({ locale: UiLocaleSchema, title: z.string(), html: z.string() })),
    createdAt: z.iso.datetime(),
    updatedAt: z.iso.datetime(),
  }),
)
export type AdminNotice = z.infer<typeof adminNotice>

export const adminNoticeList = lazySchema(() => z.strictObject({ items: z.array(adminNotice) }))
export type AdminNoticeList = z.infer<typeof adminNoticeList>

/**
 * `deleted` can only be true, so a failed removal has to be reported in some other way than this
 * body.
 */
export const adminNoticeRemoval = lazySchema(() => z.strictObject({ deleted: z.literal(true) }))
