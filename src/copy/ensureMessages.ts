import type { UiLocale } from './locales'
import { provideMessages, type MessageCatalog } from './message'

/** What is needed to download a message catalog: a file for each locale, `fetch`, and the website's URL. */
export type MessageDownloadServices = Readonly<{
  files: Readonly<{
    read: (locale: UiLocale) => Promise<string | null | undefined>
    write: (locale: UiLocale, text: string) => Promise<void>
  }>
  fetch: (
    url: string,
    init: { method: 'GET'; headers: Record<string, string>; credentials: 'omit'; signal: AbortSignal },
  ) => Promise<Readonly<{ status: number; text: () => Promise<string> }>>
  /** Returns the absolute URL of a path on the service's website, or null if no website is configured. */
  url: (path: string) => string | null | undefined
}>

type CatalogDocument = Readonly<{ locale: string; version: string; messages: MessageCatalog }>

const MAX_WAIT_MS = 4_000
const DOWNLOAD_LIMIT_MS = 15_000

/** One load per locale. A successful load stays here, so each catalog is loaded once per app start. */
const loads = new Map<UiLocale, Promise<void>>()
const listeners = new Set<() => void>()

/** Calls `listener` after each catalog download. Returns the unsubscribe function. */
export function onMessagesArrived(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Returns the result of `work`. After `ms` milliseconds, aborts the work and returns null. */
async function withTimeLimit<Result>(
  ms: number,
  work: (signal: AbortSignal) => Promise<Result>,
): Promise<Result | null> {
  const abort = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeUp = new Promise<null>(resolve => {
    timer = setTimeout(() => {
      // Before the abort, because that makes `work` reject.
      resolve(null)
      abort.abort()
    }, ms)
  })
  try {
    return await Promise.race([work(abort.signal), timeUp])
  } finally {
    clearTimeout(timer)
  }
}

const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

const isCatalog = (value: unknown): value is MessageCatalog =>
  isRecord(value) && Object.values(value).every(text => typeof text === 'string')

function readDocument(text: string | null | undefined, locale: UiLocale): CatalogDocument | null {
  try {
    const document: unknown = JSON.parse(text ?? '')
    if (!isRecord(document) || document.locale !== locale) return null
    const { version, messages } = document
    return typeof version === 'string' && isCatalog(messages) ? { locale, version, messages } : null
  } catch {
    return null // an unreadable text counts as no catalog
  }
}

async function readCached(
  locale: UiLocale,
  { files }: MessageDownloadServices,
): Promise<CatalogDocument | null> {
  try {
    return readDocument(await files.read(locale), locale)
  } catch {
    return null // an unreadable file counts as none
  }
}

async function store(locale: UiLocale, text: string, { files }: MessageDownloadServices): Promise<void> {
  try {
    await files.write(locale, text)
  } catch {
    // A catalog that can't be stored is used until the app restarts.
  }
}

/** Returns the website's catalog, or null if there is none newer than `version` or the request fails. */
async function download(
  locale: UiLocale,
  version: string | undefined,
  services: MessageDownloadServices,
): Promise<CatalogDocument | null> {
  try {
    const url = services.url(`/i18n/messages/${encodeURIComponent(locale)}`)
    if (!url) return null
    const headers: Record<string, string> = version ? { 'If-None-Match': `"${version}"` } : {}
    const text = await withTimeLimit(DOWNLOAD_LIMIT_MS, async signal => {
      const response = await services.fetch(url, { method: 'GET', headers, credentials: 'omit', signal })
      return response.status >= 200 && response.status < 300 ? response.text() : null
    })
    const document = readDocument(text, locale)
    if (text && document) await store(locale, text, services)
    return document
  } catch {
    return null // the current catalog stays in use
  }
}

async function refresh(locale: UiLocale, version: string | undefined, services: MessageDownloadServices) {
  const document = await download(locale, version, services)
  if (!document) return false
  provideMessages(locale, document.messages)
  for (const listener of listeners) listener()
  return true
}

/**
 * Loads the locale's catalog, and returns whether there is one. A stored catalog is used at once and updated
 * in the background.
 */
async function load(locale: UiLocale, services: MessageDownloadServices): Promise<boolean> {
  const cached = await readCached(locale, services)
  if (!cached) return refresh(locale, undefined, services)
  provideMessages(locale, cached.messages)
  void refresh(locale, cached.version, services).catch(() => null)
  return true
}

async function loadOnce(locale: UiLocale, services: MessageDownloadServices): Promise<void> {
  const isLoaded = await load(locale, services).catch(() => false)
  if (!isLoaded) loads.delete(locale) // the next call tries again
}

/**
 * Resolves when the catalog has loaded, the load has failed, or `wait` milliseconds have passed. After a
 * failed load, the next call tries again.
 */
export async function ensureMessages(
  locale: UiLocale,
  services: MessageDownloadServices,
  wait: number = MAX_WAIT_MS,
): Promise<void> {
  // The app contains the English and Korean texts.
  if (locale === 'en' || locale === 'ko') return
  const catalogLoad = loads.get(locale) ?? loadOnce(locale, services)
  loads.set(locale, catalogLoad)
  await withTimeLimit(wait, () => catalogLoad)
}
