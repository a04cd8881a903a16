import type { WorkAsset } from '@/contract/workAssets'
import type { UiLocale } from '@/copy/locales'
import { BETA_MEDIA_LIMITS } from './betaMediaLimits'
import { subtitlePickerMime, subtitleUploadMime } from './subtitleUploadMime'
import { createUploadError } from './uploadErrors'

type Kind = WorkAsset['kind'] | undefined

/** Returns the file types that the viewer can choose from. Without a kind, these are pictures and videos. */
export function singleUploadTypes(kind: Kind): string[] {
  if (kind === 'SUBTITLE') return [subtitlePickerMime]
  return [...(kind === 'VIDEO' ? [] : ['image/*']), ...(kind === 'IMAGE' ? [] : ['video/*'])]
}

/**
 * Throws when a file is larger than 25 MB, the limit for one request. A file passes while its size is
 * unknown, and is checked again before it is sent.
 */
export function checkSingleUpload(size: number | null, locale: UiLocale = 'en'): void {
  if (size !== null && size > BETA_MEDIA_LIMITS.maxImageBytes)
    throw createUploadError('overSingleLimit', locale)
}

/** Returns the MIME type for the upload. Throws for a subtitle in another format than WebVTT. */
export const singleUploadMime = (
  kind: Kind,
  file: { name: string; type: string | null },
  locale: UiLocale = 'en',
): string =>
  kind === 'SUBTITLE' ? subtitleUploadMime(file.name, locale) : (file.type ?? 'application/octet-stream')
