import type { Ask } from '@/client/createAsk'
import type { WorkAsset } from '@/contract/workAssets'
import type { UiLocale } from '@/copy/locales'
import { filePicker, type PickedFile } from '@/platform/picker'
import { checkSingleUpload, singleUploadMime, singleUploadTypes } from '@/rules/creator/singleUpload'
import { createUploadError } from '@/rules/creator/uploadErrors'

/** The paths that accept a file in one request. */
export type UploadPath =
  `/api/beta/channels/${string}/assets` | `/api/beta/works/${string}/assets` | '/api/uploads'

interface SendFileOptions {
  ask: Ask
  path: UploadPath
  file: PickedFile
  kind?: WorkAsset['kind']
  /** Further form fields to send. */
  extra?: Readonly<Record<string, string>>
  locale: UiLocale
  signal: AbortSignal
}

/** Lets the viewer choose a file and checks it. Returns null if they choose none. */
export const chooseFile = (kind: WorkAsset['kind'] | undefined, locale: UiLocale) =>
  filePicker.pick(singleUploadTypes(kind), file => {
    checkSingleUpload(file.size, locale)
    // Called only because it throws for subtitles in the wrong format.
    singleUploadMime(kind, file, locale)
  })

/** Uploads a small file in a single request. `createDirectUpload` uploads large videos in parts. */
export async function sendFile({ ask, path, file, kind, extra, locale, signal }: SendFileOptions) {
  const type = singleUploadMime(kind, file, locale)
  const size = await filePicker.size(file.uri)
  if (size === null) throw createUploadError('unreadable', locale)
  checkSingleUpload(size, locale)
  const body = new FormData()
  for (const [name, value] of Object.entries(extra ?? {})) body.append(name, value)
  filePicker.appendToForm(body, 'file', file, type)
  await ask<'uploadChannelAsset' | 'uploadWorkAsset' | 'uploadSubmissionAsset'>(path, {
    method: 'POST',
    body,
    signal,
    // After a lost response, the viewer sends the file again. A duplicate does no harm.
    ifLost: 'fail',
  })
}
