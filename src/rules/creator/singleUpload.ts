import type { WorkAsset } from '@/contract/workAssets'
import type { UiLocale } from '@/copy/locales'
import { BETA_MEDIA_LIMITS } from './betaMediaLimits'
import { subtitlePickerMime, subtitleUploadMime } from './subtitleUploadMime'
import { uploadError } from './uploadErrors'

type Kind = WorkAsset['kind'] | undefined

/** What the phone offers to choose from; pictures and videos where no kind is asked for. */
export function singleUploadTypes(kind: Kind): string[] {
  if (kind === 'SUBTITLE') return [subtitlePickerMime]
  return [...(kind === 'VIDEO' ? [] : ['image/*']), ...(kind === 'IMAGE' ? [] : ['video/*'])]
}

/** One request takes 25 MB of any kind. An unknown size is asked for again before the file is sent. */
export function checkSingleUpload(size: number | null, locale: UiLocale = 'en'): void {
  if (size !== null && size > BETA_MEDIA_LIMITS.maxImageBytes) throw uploadError('overSingleLimit', locale)
}

/** The type under which a file is sent. Throws for a subtitle of another format. */
export const singleUploadMime = (
  kind: Kind,
  file: { name: string; type: string | null },
  locale: UiLocale = 'en',
): string =>
  kind === 'SUBTITLE' ? subtitleUploadMime(file.name, locale) : (file.type ?? 'application/octet-stream')
