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
  const update = (changes: Partial<UploadState>) => state.set({ ...state.get(), ...changes })
  const fail = (error: unknown) => update({ error })

  /**
   * Rejects when `signal` aborts. Lets the viewer pause at once while a large file is still being checked.
   */
  const rejectOnPause = (signal: AbortSignal) =>
    new Promise<never>((_, reject) =>
      signal.addEventListener('abort', () => reject(createUploadError('paused', locale()))),
    )

  let mounted = false
  let refresh = () => {}
  let transfer: AbortController | null = null
  let pollTimer: ReturnType<typeof setTimeout> | undefined

  async function storeRecord(record: DirectUploadRecord) {
    await store.setItemAsync(key, JSON.stringify(record))
    update({ record })
    return record
  }

  function showSession(session: UploadSession, size: number): UploadSession {
    if (!mounted) return session
    update({ session, transferred: uploadProgress(size, session.partSize, session.parts) })
    clearTimeout(pollTimer)
    if (session.status === 'PROCESSING')
      pollTimer = setTimeout(() => void reloadSession({ isPolling: true }), POLL_INTERVAL_MS)
    return session
  }

  const loadSession = async (sessionId: string, size: number) =>
    showSession(await ask<'uploadSession'>(`/api/beta/upload-sessions/${sessionId}`), size)

  /**
   * Loads the upload session. If `isPolling` is true, calls `refresh` once the video is ready. A failed
   * request ends the polling until the viewer returns to the app. `MediaLibrary` then reloads its own list.
   */
  async function reloadSession({ isPolling = false } = {}) {
    const { record } = state.get()
    if (!record?.sessionId) return
    try {
      const { status } = await loadSession(record.sessionId, record.size)
      if (isPolling && status === 'READY') refresh()
    } catch (error) {
      if (mounted) fail(error)
    }
  }

  async function restore() {
    try {
      const text = await store.getItemAsync(key)
      // The viewer may have left or chosen a file while the stored upload was read.
      if (text === null || !mounted || state.get().record) return
      const record = parseUploadRecord(text, locale())
      validateUploadOwner(record, viewerId, workId, locale())
      update({ record })
    } catch (error) {
      return fail(error)
    }
    await reloadSession()
  }

  /**
   * Throws if the file's name or size is not accepted. The content is checked later, because that takes long.
   */
  function checkNameAndSize(name: string, size: number) {
    checkVideoUpload(name, size, locale())
    const { record } = state.get()
    // The different size is enough to refuse the file, so no checksum is needed.
    if (record && record.size !== size) validateReselection(record, { size, checksum: '' }, locale())
  }

  async function choose() {
    // Some files have no `size` before they are copied, so `prepareFile` checks the size of the copy.
    const file = await picker.pick(VIDEO_PICKER_TYPES, ({ name, size }) => {
      if (size) checkNameAndSize(name, size)
    })
    if (!file) return
    const previousUri = state.get().record?.uri
    try {
      await prepareFile(file)
    } finally {
      // Deletes copies that are no longer needed, because each may take up 10 GB.
      const currentUri = state.get().record?.uri
      for (const uri of [file.uri, previousUri]) if (uri && uri !== currentUri) picker.deleteCopy(uri)
    }
  }

  async function prepareFile({ uri, name: displayName }: PickedFile) {
    const size = (await picker.size(uri)) ?? 0 // a file without a size is refused like an empty one
    checkNameAndSize(displayName, size)
    const checksum = await picker.digest(uri)
    if (!checksum) throw createUploadError('unreadable', locale())
    const { record } = state.get()
    if (record) validateReselection(record, { size, checksum }, locale())
    const newRecord = {
      sessionId: null,
      idempotencyKey: uuid(),
      displayName,
      size,
      checksum,
      viewerId,
      workId,
    }
    // Choosing the same file again continues its upload, with the new copy of the file.
    await storeRecord({ ...(record ?? newRecord), uri })
  }

  async function checkFile({ uri, size, checksum }: DirectUploadRecord) {
    const currentSize = await picker.size(uri)
    if (currentSize === null) throw createUploadError('gone', locale())
    // Computing the checksum takes long, so it is left out if the size differs already.
    const file = {
      size: currentSize,
      checksum: currentSize === size ? ((await picker.digest(uri)) ?? '') : '',
    }
    validateReselection({ size, checksum }, file, locale())
  }

  async function openSession(record: DirectUploadRecord, signal: AbortSignal): Promise<UploadSession> {
    if (record.sessionId) return loadSession(record.sessionId, record.size)
    const session = await ask<'initializeUpload'>(`/api/beta/works/${workId}/upload-sessions`, {
      body: uploadRequestOf(record),
      signal,
      ifLost: 'sendAgain',
    })
    await storeRecord({ ...record, sessionId: session.id })
    return showSession(session, record.size)
  }

  async function sendAll(record: DirectUploadRecord, signal: AbortSignal) {
    validateUploadOwner(record, viewerId, workId, locale())
    await Promise.race([checkFile(record), rejectOnPause(signal)])
    const session = await openSession(record, signal)
    // The upload has ended already, so there is nothing left to send.
    if (session.status !== 'UPLOADING') return refresh()
    const { size } = record
    // The receipts of all parts that have been sent, including those sent before a pause. The service needs
    // all of them to complete the upload.
    const receipts = [...session.parts]
    for (const partNumber of missingParts(size, session.partSize, receipts)) {
      receipts.push(await sendPart(record, session, partNumber, signal))
      update({ transferred: uploadProgress(size, session.partSize, receipts) })
    }
    const completedSession = await ask<'completeUpload'>(`/api/beta/upload-sessions/${session.id}/complete`, {
      body: { parts: receipts },
      signal,
      async ifLost() {
        const reloadedSession = await loadSession(session.id, size)
        // Null means that the service has not completed the upload.
        return reloadedSession.status === 'UPLOADING' ? null : reloadedSession
      },
    })
    showSession(completedSession, size)
    refresh()
  }

  /** Cancels the upload at the service, unless it has already ended. */
  async function abortSession({ sessionId, size }: DirectUploadRecord) {
    if (!sessionId) return
    try {
      const { status } = state.get().session ?? (await loadSession(sessionId, size))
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
        if (!state.get().record?.sessionId) return // no part has been sent yet
        if (active) void reloadSession()
        else transfer?.abort() // pauses the upload until the viewer resumes it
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
      update({ choosing: true, error: null })
      try {
        await choose()
      } catch (error) {
        fail(error)
      }
      update({ choosing: false })
    },

    async upload(): Promise<void> {
      const { record, busy, choosing } = state.get()
      if (!record || busy || choosing) return
      transfer = new AbortController()
      const { signal } = transfer
      update({ busy: true, error: null })
      try {
        await sendAll(record, signal)
      } catch (error) {
        if (mounted) fail(signal.aborted ? createUploadError('paused', locale()) : error)
      }
      transfer = null
      update({ busy: false })
    },

    pause: () => transfer?.abort(),

    /** Cancels the upload, or removes a finished one to make room for the next. */
    async clear(): Promise<void> {
      const { record, busy, choosing } = state.get()
      if (!record || busy || choosing) return
      update({ busy: true, error: null })
      try {
        await abortSession(record)
        await store.deleteItemAsync(key)
        picker.deleteCopy(record.uri)
        clearTimeout(pollTimer)
        update(INITIAL_STATE)
      } catch (error) {
        update({ busy: false, error })
      }
    },
  }
}
