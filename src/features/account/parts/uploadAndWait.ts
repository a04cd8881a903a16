import type { Ask } from '@/client/createAsk'
import { isUnanswered } from '@/client/http/ClientError'
import type { WorkAsset } from '@/contract/workAssets'
import type { PlainMessageKey } from '@/copy/message'
import { filePicker, type PickedFile } from '@/platform/picker'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { UploadError } from '@/rules/creator/UploadError'
import { delay } from '@/rules/runLater'

const POLL_TIMEOUT_MS = 90_000
const POLL_INTERVAL_MS = 1500

/** API path that uploads and lists the pictures of a viewer or channel. */
export type PicturesApiPath = '/api/beta/profile/assets' | `/api/beta/channels/${string}/assets`

interface PictureUpload {
  ask: Ask
  path: PicturesApiPath
  file: PickedFile
  /** Returns false once the picture is no longer needed, such as after the form has closed. */
  isWanted: () => boolean
  text: (key: PlainMessageKey) => string
}

async function send({ ask, path, file, text }: PictureUpload): Promise<string> {
  const size = (await filePicker.size(file.uri)) ?? 0
  if (size > BETA_MEDIA_LIMITS.maxImageBytes) throw new UploadError(text('profile.photoTooLarge'))
  const body = new FormData()
  filePicker.appendToForm(body, 'file', file, file.type ?? 'image/jpeg')
  const { id } = await ask<'uploadProfileAsset' | 'uploadChannelAsset'>(path, {
    method: 'POST',
    body,
    // The app can't ask the service whether a lost upload arrived, so the viewer has to choose the picture
    // again.
    ifLost: 'fail',
  })
  return id
}

/**
 * Uploads the file and returns the picture that the service makes from it, or null when the picture is no
 * longer needed.
 */
export async function uploadAndWait(upload: PictureUpload): Promise<WorkAsset | null> {
  const { ask, path, isWanted, text } = upload
  const uploadedId = await send(upload)
  const deadline = Date.now() + POLL_TIMEOUT_MS
  while (isWanted() && Date.now() < deadline) {
    await delay(POLL_INTERVAL_MS)
    const pictures = await ask<'profileAssets' | 'channelAssets'>(path).catch((failure: unknown) => {
      if (isUnanswered(failure)) return [] // only this check failed, not the picture
      throw failure
    })
    if (pictures.some(({ id, status }) => id === uploadedId && status === 'FAILED')) {
      throw new UploadError(text('profile.uploadFailed'))
    }
    const picture = pictures.find(
      ({ sourceAssetId, status }) => sourceAssetId === uploadedId && status === 'READY',
    )
    if (picture) return picture
  }
  if (isWanted()) throw new UploadError(text('profile.photoProcessing'))
  return null
}
