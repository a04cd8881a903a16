import type { Ask } from '@/client/createAsk'
import { isUnanswered } from '@/client/http/ClientError'
import type { WorkAsset } from '@/contract/workAssets'
import type { PlainMessageKey } from '@/copy/message'
import { picker, type PickedFile } from '@/platform/picker'
import { BETA_MEDIA_LIMITS } from '@/rules/creator/betaMediaLimits'
import { UploadError } from '@/rules/creator/UploadError'
import { delay } from '@/rules/runLater'

const READY_WITHIN_MS = 90_000
const LOOK_EVERY_MS = 1500

/** Where the pictures of a channel or a person lie. */
export type PicturePath = '/api/beta/profile/assets' | `/api/beta/channels/${string}/assets`

interface PictureUpload {
  ask: Ask
  path: PicturePath
  file: PickedFile
  /** False once nobody waits for the picture any more. */
  isWanted: () => boolean
  text: (key: PlainMessageKey) => string
}

async function send({ ask, path, file, text }: PictureUpload): Promise<string> {
  const size = (await picker.size(file.uri)) ?? 0
  if (size > BETA_MEDIA_LIMITS.maxImageBytes) throw new UploadError(text('profile.photoTooLarge'))
  const body = new FormData()
  picker.addTo(body, 'file', file, file.type ?? 'image/jpeg')
  const { id } = await ask<'uploadProfileAsset' | 'uploadChannelAsset'>(path, {
    method: 'POST',
    body,
    /** No list tells whether it has come: the next press sends it again. */
    ifLost: 'fail',
  })
  return id
}

/** Gives the picture that the service makes of the file, which alone can be used; null when it is no longer wanted. */
export async function uploadAndWait(upload: PictureUpload): Promise<WorkAsset | null> {
  const { ask, path, isWanted, text } = upload
  const source = await send(upload)
  const deadline = Date.now() + READY_WITHIN_MS
  while (isWanted() && Date.now() < deadline) {
    await delay(LOOK_EVERY_MS)
    const pictures = await ask<'profileAssets' | 'channelAssets'>(path).catch((failure: unknown) => {
      if (isUnanswered(failure)) return [] // the picture is there all the same
      throw failure
    })
    if (pictures.some(({ id, status }) => id === source && status === 'FAILED')) {
      throw new UploadError(text('profile.uploadFailed'))
    }
    const ready = pictures.find(({ sourceAssetId, status }) => sourceAssetId === source && status === 'READY')
    if (ready) return ready
  }
  if (isWanted()) throw new UploadError(text('profile.photoProcessing'))
  return null
}
