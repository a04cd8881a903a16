import { readFileSync } from 'node:fs'
import path from 'node:path'
import { api } from '@/client/api'
import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { build } from '@/platform/build'
import { openService } from './openService'
import { startUpload } from './startUpload'

let service: Awaited<ReturnType<typeof openService>>
beforeAll(async () => {
  service = await openService()
  // The app and the service use different host names here. The upload URLs must contain the host name that
  // the app uses.
  build.apiOrigin = service.url.replace('localhost', '127.0.0.1')
})
afterAll(() => service.close())

const FILM = path.join(__dirname, '../../service/content/media/videos/harbour/low.mp4')
/** The file's size in bytes, large enough to be uploaded in several parts. */
const SIZE = 9_000_000

test('an interrupted upload is completed later and creates one file, even if its last response was lost', async () => {
  await authClient.signIn.email({ email: 'creator@vorda.example', password: 'make-it-all' })
  const viewer = await api<{ id: string }>('/api/me')
  const film = new Uint8Array(SIZE)
  film.set(readFileSync(FILM))
  const { stop, ...upload } = await startUpload(viewer.id, 'a-new-work', film)
  const unlucky = upload.subscribe(() => {
    if (upload.get().transferred > 0) service.setNetworkConditions({ kind: 'away', calls: '/storage/' })
  })
  await upload.upload()
  unlucky()
  expect(upload.get()).toMatchObject({ busy: false, session: { status: 'UPLOADING' } })
  expect(upload.get().error).not.toBeNull()

  service.setNetworkConditions({ kind: 'fair' })
  const unluckyAgain = upload.subscribe(() => {
    if (upload.get().transferred === SIZE) service.setNetworkConditions({ kind: 'lost' })
  })
  await upload.upload()
  unluckyAgain()
  expect(upload.get()).toMatchObject({ session: { status: 'UPLOADING' } })
  expect(upload.get().error).not.toBeNull()

  service.setNetworkConditions({ kind: 'fair' })
  await upload.upload()
  expect(upload.get()).toMatchObject({ error: null, session: { status: 'PROCESSING' } })
  stop()
  const assets = await ask<'workAssets'>('/api/beta/works/a-new-work/assets')
  expect(assets).toMatchObject([{ displayName: 'harbour.mp4', kind: 'VIDEO' }])
})
