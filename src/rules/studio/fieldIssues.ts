import { errorCopy } from '@/copy/errorCopy'
import { errorCodeOf } from '@/copy/errorKind'
import { coreUiLocale, type UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { ApiIssue } from '@/contract/envelope'
import { episodeLabel } from '../episodes/episodeNames'
import { phrase, type Phrase } from '../phrase'
import {
  SCHEMA_ISSUE_MESSAGES,
  FILL_IN_FIELD_MESSAGE,
  INVALID_DATE_TIME_MESSAGE,
  ITEM_LABELS,
  VALUE_NOT_ACCEPTED_MESSAGES,
  CUSTOM_ISSUE_MESSAGES,
  WHOLE_WORK_LABEL,
} from './fieldIssueTexts'
import { FIELD_LABELS } from './fieldLabels'

type IssuePath = readonly (string | number)[]

/** A problem in one field of a draft, in the viewer's language. `key` identifies the field on the screen. */
export type FieldIssue = Readonly<{ key: string; path: IssuePath; label: string; message: string }>

export const fieldIssueKey = (path: IssuePath): string => path.join('.')

const LABELS: ReadonlyMap<string, Phrase> = new Map(Object.entries(FIELD_LABELS))

/** Turns "sourceUrl" into "Source Url". */
function wordsOfName(name: string): string {
  const words = name.replace(/([a-z\d])([A-Z])/g, '$1 $2')
  return words.charAt(0).toUpperCase() + words.slice(1)
}

function itemLabel(list: string | number | undefined, position: number, locale: UiLocale): string {
  const n = position + 1
  if (list === 'episodes') return episodeLabel(n, locale)
  return phrase(ITEM_LABELS[list === 'videos' || list === 'links' ? list : 'other'], locale, { n })
}

const LISTS: readonly unknown[] = ['episodes', 'videos', 'links']

/**
 * Returns the label of a field. List items are named by their position, even if an episode has another
 * number.
 */
export function fieldIssueLabel(path: IssuePath, locale: UiLocale = 'en'): string {
  if (path.length === 0) return phrase(WHOLE_WORK_LABEL, locale)
  const labels = path.flatMap((segment, index) => {
    if (typeof segment === 'number') return itemLabel(path[index - 1], segment, locale)
    const next = path[index + 1]
    // "Episode 2" needs no "Episodes" before it.
    const isNamedByItem = typeof next === 'number' && LISTS.includes(segment)
    const isMetadataPrefix = index === 0 && segment === 'metadata' && path.length > 1
    if (isNamedByItem || isMetadataPrefix) return []
    const label = LABELS.get(segment)
    return label ? phrase(label, locale) : wordsOfName(segment)
  })
  return labels.join(' · ')
}

const PREVIEW_TOO_LONG = "The preview end must not exceed the selected video's duration."

/**
 * Returns an issue's message in the viewer's language. Messages of the schema are in English. Those with the
 * code "custom" are a sentence or an error code.
 */
export function fieldIssueMessage(
  { code, message: text }: Readonly<Pick<ApiIssue, 'code' | 'message'>>,
  locale: UiLocale = 'en',
): string {
  if (code === 'custom') {
    if (text === PREVIEW_TOO_LONG) return message(locale, 'bannerPreview.endBeyondDuration')
    const customMessage = CUSTOM_ISSUE_MESSAGES.get(text)
    if (customMessage) return phrase(customMessage, locale)
    const isErrorCode = Boolean(errorCodeOf({ message: text }))
    return isErrorCode ? errorCopy({ code: text }, locale) : text
  }
  const messageLanguage = coreUiLocale(locale)
  return messageLanguage === 'en'
    ? text
    : (SCHEMA_ISSUE_MESSAGES.get(code) ?? VALUE_NOT_ACCEPTED_MESSAGES)[messageLanguage]
}

const REQUIRED_TEXT_FIELDS: readonly unknown[] = ['title', 'synopsis', 'name', 'label', 'body']

/** Returns a clearer text for an issue if the schema's own message is too technical, otherwise null. */
function clearerText({ path, code }: Readonly<ApiIssue>): Phrase | null {
  if (code === 'too_small' && REQUIRED_TEXT_FIELDS.includes(path.at(-1))) return FILL_IN_FIELD_MESSAGE
  return code === 'invalid_format' && path.at(-1) === 'releaseAt' ? INVALID_DATE_TIME_MESSAGE : null
}

/**
 * Describes the issues in the viewer's language. If a field has several issues, only the first one is
 * returned.
 */
export function describeFieldIssues(
  issues: readonly Readonly<ApiIssue>[],
  locale: UiLocale = 'en',
): FieldIssue[] {
  const described = new Map<string, FieldIssue>()
  for (const issue of issues) {
    const { path } = issue
    const key = fieldIssueKey(path)
    if (described.has(key)) continue
    const clearerMessage = clearerText(issue)
    described.set(key, {
      key,
      path,
      label: fieldIssueLabel(path, locale),
      message: clearerMessage ? phrase(clearerMessage, locale) : fieldIssueMessage(issue, locale),
    })
  }
  return [...described.values()]
}

const isIssue = (value: unknown): value is ApiIssue =>
  typeof value === 'object' &&
  value !== null &&
  'path' in value &&
  Array.isArray(value.path) &&
  'message' in value &&
  typeof value.message === 'string'

/** Returns the field issues that a failed request reports, or an empty list for any other error. */
export function fieldIssuesOf(error: unknown, locale: UiLocale = 'en'): FieldIssue[] {
  const issues = typeof error === 'object' && error !== null && 'issues' in error ? error.issues : null
  return Array.isArray(issues) ? describeFieldIssues(issues.filter(isIssue), locale) : []
}

const valueAt = (record: unknown, path: IssuePath): unknown =>
  path.reduce<unknown>(
    (value, segment) =>
      typeof value === 'object' && value !== null ? Reflect.get(value, segment) : undefined,
    record,
  )

/**
 * Removes the issues of fields whose value has changed since the draft was refused. In a list, the values at
 * the same position are compared, even if another item has moved there.
 */
export const withoutEditedIssues = (
  issues: readonly FieldIssue[],
  refusedDraft: unknown,
  editedDraft: unknown,
): FieldIssue[] => issues.filter(({ path }) => valueAt(refusedDraft, path) === valueAt(editedDraft, path))
