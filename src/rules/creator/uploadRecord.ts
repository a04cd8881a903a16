import { initializeUploadInput, type InitializeUploadInput } from '@/contract/uploads'
import type { UiLocale } from '@/copy/locales'
import { recordOf } from '@/rules/recordOf'
import { parsedJson } from '../parsedJson'
import { createUploadError } from './uploadErrors'
import type { DirectUploadRecord } from './validateReselection'
import { videoSizeAllowed, videoUploadMime } from './videoUploadMime'

/** The key under which the device stores a viewer's upload to a work. */
export const uploadRecordKey = (viewerId: string, workId: string) => `vorda-upload-${viewerId}-${workId}`

/** Reads a stored upload record. Throws when it is invalid. */
export function parseUploadRecord(text: string, locale: UiLocale = 'en'): DirectUploadRecord {
  const { sessionId, size, ...texts } = recordOf(parsedJson(text)) ?? {}
  const { idempotencyKey, uri, displayName, checksum, viewerId, workId } = texts
  if (
    (sessionId === null || typeof sessionId === 'string') &&
    typeof size === 'number' &&
    typeof idempotencyKey === 'string' &&
    typeof uri === 'string' &&
    typeof displayName === 'string' &&
    typeof checksum === 'string' &&
    typeof viewerId === 'string' &&
    typeof workId === 'string'
  ) {
    return { sessionId, size, idempotencyKey, uri, displayName, checksum, viewerId, workId }
  }
  throw createUploadError('brokenRecord', locale)
}

/** Returns the request that starts an upload. */
export const uploadRequestOf = ({
  idempotencyKey,
  displayName,
  size,
}: Pick<DirectUploadRecord, 'idempotencyKey' | 'displayName' | 'size'>): InitializeUploadInput => ({
  idempotencyKey,
  displayName,
  /** The fallback is never sent, because `checkVideoUpload` refuses other files. */
  mime: videoUploadMime(displayName) ?? 'video/mp4',
  size,
})

const ANY_KEY = '00000000-0000-4000-8000-000000000000'

/** Throws for a video that the service would refuse, before the app reads gigabytes of data. */
export function checkVideoUpload(displayName: string, size: number, locale: UiLocale = 'en'): void {
  if (!videoSizeAllowed(size)) throw createUploadError('videoSize', locale)
  if (!videoUploadMime(displayName)) throw createUploadError('videoType', locale)
  const request = uploadRequestOf({ idempotencyKey: ANY_KEY, displayName, size })
  if (!initializeUploadInput.safeParse(request).success) throw createUploadError('videoName', locale)
}
