/*
 * Sets up a direct upload with a simulated file picker and hands it over once a video has been
 * chosen. The store starts empty, so no earlier upload can be resumed.
 */
import { askAs } from '@/client/ask'
import { publicConfig } from '@/client/config'
import { createDirectUpload } from '@/features/creator/parts/createDirectUpload'
import { appActivity } from '@/platform/appActivity'
import { http } from '@/platform/http'
import { setFileContent, filePicker, setNextPickedFile } from '@/platform/picker/fake'
import { random } from '@/platform/random'
import { createMemoryStore } from '@/platform/secureStore/fake'

/** Chooses a video for a work, on a phone that has uploaded nothing before. */
export async function startUpload(viewerId: string, workId: string, film: Uint8Array<ArrayBuffer>) {
  // The content and the picked file share one address and must both be set before `choose` runs.
  setFileContent('file:///film', film)
  setNextPickedFile({ uri: 'file:///film', name: 'harbour.mp4', size: film.length, type: 'video/mp4' })
  const upload = createDirectUpload({
    viewerId,
    workId,
    ask: askAs(viewerId),
    send: http.send,
    picker: filePicker,
    store: createMemoryStore(),
    activity: appActivity,
    uuid: random.uuid,
    locale: () => 'en',
    apiOrigin: publicConfig.apiOrigin,
  })
  // Starts the upload logic before choosing. The caller gets `stop` to end it.
  const stop = upload.start(() => {})
  await upload.choose()
  return { ...upload, stop }
}
