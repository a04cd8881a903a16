import type { FetchFunction, UploadProgress } from './apiTypes'

/** Whether the platform reports upload progress, which `fetch` never does. */
export const canReportUploadProgress = () =>
  typeof XMLHttpRequest === 'function' && Boolean(new XMLHttpRequest().upload)

const absoluteUrl = (url: string) =>
  typeof location === 'undefined' ? url : new URL(url, location.href).href

/** Returns a replacement for `fetch` that uploads a form and reports the progress. */
export const createUploadFetch =
  (onProgress: (progress: UploadProgress) => void): FetchFunction =>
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
        // Redirects fail here, as they do in calls through `fetch`.
        if (responseURL && responseURL !== absoluteUrl(url)) fail()
        else resolve({ status, text: async () => responseText })
      })
      request.addEventListener('error', fail)
      request.addEventListener('abort', fail)
      request.addEventListener('loadend', () => signal?.removeEventListener('abort', cancel))
      signal?.addEventListener('abort', cancel)
      request.send(body instanceof FormData ? body : null)
    })
