import { ClientError } from '@/client/http/ClientError'
import type { UploadSession } from '@/contract/uploads'
import type { AppActivity } from '@/platform/appActivity'
import type { PickedFile, FilePicker } from '@/platform/picker'
import type { SecureStore } from '@/platform/secureStore'
import { createStore } from '@/rules/createStore'
import { missingParts, uploadProgress } from '@/rules/creator/missingParts'
import { createUploadError } from '@/rules/creator/uploadErrors'
import {
  checkVideoUpload,
  uploadRequestOf,
  parseUploadRecord,
  uploadRecordKey,
} from '@/rules/creator/uploadRecord'
import {
  validateReselection,
  validateUploadOwner,
  type DirectUploadRecord,
} from '@/rules/creator/validateReselection'
import { VIDEO_PICKER_TYPES } from '@/rules/creator/videoUploadMime'
import { createUploadPartSender, type UploadPartSenderServices } from './createUploadPartSender'

const POLL_INTERVAL_MS = 5000

interface UploadState {
  /** The upload as it is stored on the phone, or null before a file was chosen. */
  record: DirectUploadRecord | null
  /** The upload session as last loaded from the service. */
  session: UploadSession | null
  /** True while the file is being sent or the upload is being cancelled. */
  busy: boolean
  /** True while the viewer chooses a file and the app checks it. */
  choosing: boolean
  error: unknown
  /** The number of bytes sent so far. */
  transferred: number
}

const INITIAL_STATE: UploadState = {
  record: null,
  session: null,
  busy: false,
  choosing: false,
  error: null,
  transferred: 0,
}

export interface DirectUploadServices extends UploadPartSenderServices {
  /** Empty for a guest. */
  viewerId: string
  workId: string
  picker: FilePicker
  store: SecureStore
  activity: AppActivity
  uuid: () => string
}

const isGone = (error: unknown) => error instanceof ClientError && error.status === 404

/** Uploads one large video of a work in parts, and can resume it after a pause, a failure or a restart. */
export function createDirectUpload(services: DirectUploadServices) {
  const { viewerId, workId, ask, picker, store, activity, uuid, locale } = services
  const key = uploadRecordKey(viewerId, workId)
  const sendPart = createUploadPartSender(services)
  const state = createStore(INITIAL_STATE)
  const learn = (news: Partial<UploadState>) => state.set({ ...state.get(), ...news })
  const fail = (error: unknown) => learn({ error })

  /**
   * Rejects when `signal` aborts. Lets the viewer pause at once while a large file is still being checked.
   */
  const paused = (signal: AbortSignal) =>
    new Promise<never>((_, refuse) =>
      signal.addEventListener('abort', () => refuse(createUploadError('paused', locale()))),
    )

  let mounted = false
  let refresh = () => {}
  let transfer: AbortController | null = null
  let pollTimer: ReturnType<typeof setTimeout> | undefined

  async function keep(record: DirectUploadRecord) {
    await store.setItemAsync(key, JSON.stringify(record))
    learn({ record })
    return record
  }

  function take(session: UploadSession, size: number): UploadSession {
    if (!mounted) return session
    learn({ session, transferred: uploadProgress(size, session.partSize, session.parts) })
    clearTimeout(pollTimer)
    if (session.status === 'PROCESSING') pollTimer = setTimeout(() => void look(true), POLL_INTERVAL_MS)
    return session
  }

  const read = async (sessionId: string, size: number) =>
    take(await ask<'uploadSession'>(`/api/beta/upload-sessions/${sessionId}`), size)

  /** Loads the upload session. If `processing` is true, calls `refresh` once the video is ready. */
  async function look(processing = false) {
    const { record } = state.get()
    if (!record?.sessionId) return
    try {
      const { status } = await read(record.sessionId, record.size)
      if (processing && status === 'READY') refresh()
    } catch (error) {
      if (mounted) fail(error)
    }
  }

  async function restore() {
    try {
      const text = await store.getItemAsync(key)
      if (text === null || !mounted || state.get().record) return
      const record = parseUploadRecord(text, locale())
      validateUploadOwner(record, viewerId, workId, locale())
      learn({ record })
    } catch (error) {
      return fail(error)
    }
    await look()
  }

  /**
   * Throws if the file's name or size is not accepted. The content is checked later, because that takes long.
   */
  function check(name: string, size: number) {
    checkVideoUpload(name, size, locale())
    const { record } = state.get()
    if (record && record.size !== size) validateReselection(record, { size, checksum: '' }, locale())
  }

  async function choose() {
    /** Some files have no `size` before they are copied, so `begin` checks the size of the copy. */
    const file = await picker.pick(VIDEO_PICKER_TYPES, ({ name, size }) => size && check(name, size))
    if (!file) return
    const before = state.get().record?.uri
    try {
      await begin(file)
    } finally {
      /** Deletes copies that are no longer needed, because each may take up 10 GB. */
      const kept = state.get().record?.uri
      for (const uri of [file.uri, before]) if (uri && uri !== kept) picker.deleteCopy(uri)
    }
  }

  async function begin({ uri, name: displayName }: PickedFile) {
    const size = (await picker.size(uri)) ?? 0
    check(displayName, size)
    const checksum = await picker.digest(uri)
    if (!checksum) throw createUploadError('unreadable', locale())
    const { record } = state.get()
    if (record) validateReselection(record, { size, checksum }, locale())
    const begun = { sessionId: null, idempotencyKey: uuid(), displayName, size, checksum, viewerId, workId }
    await keep({ ...(record ?? begun), uri })
  }

  async function checkFile({ uri, size, checksum }: DirectUploadRecord) {
    const found = await picker.size(uri)
    if (found === null) throw createUploadError('gone', locale())
    const file = { size: found, checksum: found === size ? ((await picker.digest(uri)) ?? '') : '' }
    validateReselection({ size, checksum }, file, locale())
  }

  async function open(record: DirectUploadRecord, signal: AbortSignal): Promise<UploadSession> {
    if (record.sessionId) return read(record.sessionId, record.size)
    const session = await ask<'initializeUpload'>(`/api/beta/works/${workId}/upload-sessions`, {
      body: uploadRequestOf(record),
      signal,
      ifLost: 'sendAgain',
    })
    await keep({ ...record, sessionId: session.id })
    return take(session, record.size)
  }

  async function sendAll(record: DirectUploadRecord, signal: AbortSignal) {
    validateUploadOwner(record, viewerId, workId, locale())
    await Promise.race([checkFile(record), paused(signal)])
    const session = await open(record, signal)
    if (session.status !== 'UPLOADING') return refresh()
    const { size } = record
    /**
     * The receipts of all parts that have been sent, including those sent before a pause. The service needs
     * all of them to complete the upload.
     */
    const receipts = [...session.parts]
    for (const partNumber of missingParts(size, session.partSize, receipts)) {
      receipts.push(await sendPart(record, session, partNumber, signal))
      learn({ transferred: uploadProgress(size, session.partSize, receipts) })
    }
    const completed = await ask<'completeUpload'>(`/api/beta/upload-sessions/${session.id}/complete`, {
      body: { parts: receipts },
      signal,
      async ifLost() {
        const now = await read(session.id, size)
        return now.status === 'UPLOADING' ? null : now
      },
    })
    take(completed, size)
    refresh()
  }

  /** Cancels the upload at the service, unless it has already ended. */
  async function abortSession({ sessionId, size }: DirectUploadRecord) {
    if (!sessionId) return
    try {
      const { status } = state.get().session ?? (await read(sessionId, size))
      if (status !== 'UPLOADING') return
      const address = `/api/beta/upload-sessions/${sessionId}/abort` as const
      await ask<'abortUpload'>(address, { body: {}, ifLost: 'sendAgain' })
    } catch (error) {
      if (!isGone(error)) throw error
    }
  }

  return {
    get: state.get,
    subscribe: state.subscribe,

    /**
     * Restores the stored upload. Calls `onChange` when the work has a new file. Returns the function that
     * stops the upload.
     */
    start(onChange: () => void): () => void {
      mounted = true
      refresh = onChange
      void restore()
      const stopListening = activity.onChange(active => {
        if (!state.get().record?.sessionId) return
        if (active) void look()
        else transfer?.abort()
      })
      return () => {
        mounted = false
        refresh = () => {}
        stopListening()
        clearTimeout(pollTimer)
        transfer?.abort()
      }
    },

    async choose(): Promise<void> {
      if (state.get().busy || state.get().choosing) return
      learn({ choosing: true, error: null })
      try {
        await choose()
      } catch (error) {
        fail(error)
      }
      learn({ choosing: false })
    },

    async upload(): Promise<void> {
      const { record, busy, choosing } = state.get()
      if (!record || busy || choosing) return
      const { signal } = (transfer = new AbortController())
      learn({ busy: true, error: null })
      try {
        await sendAll(record, signal)
      } catch (error) {
        if (mounted) fail(signal.aborted ? createUploadError('paused', locale()) : error)
      }
      transfer = null
      learn({ busy: false })
    },

    pause: () => transfer?.abort(),

    /** Cancels the upload, or removes a finished one to make room for the next. */
    async clear(): Promise<void> {
      const { record, busy, choosing } = state.get()
      if (!record || busy || choosing) return
      learn({ busy: true, error: null })
      try {
        await abortSession(record)
        await store.deleteItemAsync(key)
        picker.deleteCopy(record.uri)
        clearTimeout(pollTimer)
        learn(INITIAL_STATE)
      } catch (error) {
        learn({ busy: false, error })
      }
    },
  }
}
