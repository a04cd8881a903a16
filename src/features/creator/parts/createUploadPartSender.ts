import type { Ask } from '@/client/createAsk'
import type { UploadPart, UploadSession } from '@/contract/uploads'
import type { UiLocale } from '@/copy/locales'
import type { Http } from '@/platform/http'
import type { FilePicker } from '@/platform/picker'
import { uploadPartRange } from '@/rules/creator/missingParts'
import { createUploadError } from '@/rules/creator/uploadErrors'
import type { DirectUploadRecord } from '@/rules/creator/validateReselection'

export interface UploadPartSenderServices {
  ask: Ask
  /**
   * Sends a part to the storage service. Must send no cookies, and have no timeout because parts are large.
   */
  send: Http['send']
  picker: Pick<FilePicker, 'read'>
  locale: () => UiLocale
  /** The service's origin. Development builds may send parts there without HTTPS. */
  apiOrigin: string | null
}

/** Returns `sendPart`, which uploads one part of a large video and returns its ETag. */
export function createUploadPartSender({ ask, send, picker, locale, apiOrigin }: UploadPartSenderServices) {
  function isAllowedUrl(url: string): boolean {
    if (url.startsWith('https://')) return true
    // A development build may use a service without HTTPS, and then sends the parts to this service.
    return apiOrigin !== null && apiOrigin.startsWith('http://') && url.startsWith(`${apiOrigin}/`)
  }

  return async function sendPart(
    { uri, size }: DirectUploadRecord,
    { id, partSize }: UploadSession,
    partNumber: number,
    signal: AbortSignal,
  ): Promise<UploadPart> {
    if (signal.aborted) throw createUploadError('paused', locale())
    const signedParts = await ask<'signUploadParts'>(`/api/beta/upload-sessions/${id}/parts`, {
      body: { partNumbers: [partNumber] },
      signal,
      ifLost: 'sendAgain',
    })
    const url = signedParts.find(part => part.partNumber === partNumber)?.url
    if (!url || !isAllowedUrl(url)) throw createUploadError('noAddress', locale())
    const { start, length } = uploadPartRange(size, partSize, partNumber)
    const bytes = await picker.read(uri, start, length)
    if (bytes.length < length) throw createUploadError('changed', locale())
    const response = await send(url, { method: 'PUT', body: bytes, credentials: 'omit', signal })
    if (!response.ok) throw createUploadError('partRefused', locale())
    const etag = response.headers.get('etag')
    if (!etag) throw createUploadError('noReceipt', locale())
    return { partNumber, etag }
  }
}
