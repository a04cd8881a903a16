import { createApiClient } from './createApiClient'

const STEP_MS = 800

/** A fake `XMLHttpRequest` that sends its body in three steps and reports each step. */
class SlowUpload extends EventTarget {
  static finalUrl = ''
  upload = new EventTarget()
  status = 413
  responseText = JSON.stringify({ error: { code: 'FILE_TOO_LARGE', message: 'Too large.' } })
  get responseURL() {
    return SlowUpload.finalUrl
  }
  open() {}
  setRequestHeader() {}
  abort() {
    this.dispatchEvent(new Event('abort'))
  }
  async send() {
    for (const loaded of [1, 2, 3]) {
      await new Promise(resolve => setTimeout(resolve, STEP_MS))
      const step = { lengthComputable: true, loaded, total: 3 }
      this.upload.dispatchEvent(Object.assign(new Event('progress'), step))
    }
    this.dispatchEvent(new Event('load'))
  }
}

const platformRequest = globalThis.XMLHttpRequest
beforeEach(() => {
  jest.useFakeTimers()
  Object.assign(globalThis, { XMLHttpRequest: SlowUpload })
})
afterEach(() => {
  jest.useRealTimers()
  Object.assign(globalThis, { XMLHttpRequest: platformRequest })
})

async function upload(timeoutMs: number) {
  const steps: number[] = []
  const api = createApiClient({ origin: 'https://api.vorda.example', timeoutMs })
  const onUploadProgress = ({ loaded }: { loaded: number }) => void steps.push(loaded)
  const call = api('/api/uploads', { method: 'POST', body: new FormData(), onUploadProgress })
  const failure = call.catch((error: unknown) => error)
  await jest.advanceTimersByTimeAsync(4 * STEP_MS)
  return { failure: await failure, steps }
}

test('an upload may take longer than the time limit while it makes progress', async () => {
  const { failure, steps } = await upload(STEP_MS + 100)
  expect(failure).toMatchObject({ code: 'FILE_TOO_LARGE', status: 413 })
  expect(steps).toEqual([1, 2, 3])
})

test('an upload without progress times out', async () => {
  const { failure } = await upload(STEP_MS - 100)
  expect(failure).toMatchObject({ code: 'REQUEST_TIMEOUT' })
})

test('an upload that was redirected fails', async () => {
  SlowUpload.finalUrl = 'https://elsewhere.example/api/uploads'
  const { failure } = await upload(STEP_MS + 100)
  expect(failure).toMatchObject({ code: 'NETWORK_ERROR' })
})
