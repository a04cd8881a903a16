import type { Send, UploadProgress } from './apiTypes'

/** Whether the platform tells how far an upload has come, which `fetch` never does. */
export const canReportUploads = () =>
  typeof XMLHttpRequest === 'function' && Boolean(new XMLHttpRequest().upload)

const absolute = (url: string) => (typeof location === 'undefined' ? url : new URL(url, location.href).href)

/** A transport for multipart forms that reports each step. */
export const sendUpload =
  (onProgress: (progress: UploadProgress) => void): Send =>
  (url, { method = 'POST', headers, body, signal }) =>
    new Promise((resolve, reject) => {
      const fail = () => reject(new Error('The upload failed.'))
      if (signal?.aborted) return fail()
      const request = new XMLHttpRequest()
      const cancel = () => request.abort()
      request.open(method, url)
      new Headers(headers).forEach((value, name) => request.setRequestHeader(name, value))
      request.upload.addEventListener('progress', ({ lengthComputable, loaded, total }) => {
        if (lengthComputable) onProgress({ loaded, total })
      })
      request.addEventListener('load', () => {
        const { responseURL, responseText, status } = request
        /** A redirect is refused here as it is on every other road. */
        if (responseURL && responseURL !== absolute(url)) fail()
        else resolve({ status, text: async () => responseText })
      })
      request.addEventListener('error', fail)
      request.addEventListener('abort', fail)
      request.addEventListener('loadend', () => signal?.removeEventListener('abort', cancel))
      signal?.addEventListener('abort', cancel)
      request.send(body instanceof FormData ? body : null)
    })
