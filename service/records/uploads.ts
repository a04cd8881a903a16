import { randomUUID } from 'node:crypto'
import type { WorkAsset } from '@/contract/subtitles'
import { Refusal } from '../http/refusal'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { mediaUrl } from './reader'

interface Upload {
  id: string
  /** The picture that is made of it, which alone can be used. */
  derivedId: string
  /** Whom or what it was uploaded for. */
  owner: string
  name: string
  type: string
  bytes: Buffer
  at: number
}

const uploads = perWorld(() => new Map<string, Upload>())

const PROCESSING_MS = 1000
const FOLDER = 'uploads/'

const isPicture = ({ bytes }: Upload) =>
  bytes.subarray(0, 3).equals(Buffer.from([0xff, 0xd8, 0xff])) ||
  bytes.subarray(0, 4).equals(Buffer.from([0x89, 0x50, 0x4e, 0x47]))

const sourceOf = ({ id, name }: Upload, status: WorkAsset['status']): WorkAsset => ({
  id,
  kind: 'IMAGE',
  status,
  displayName: name,
  errorCode: status === 'FAILED' ? 'MEDIA_TYPE_UNSUPPORTED' : null,
  width: null,
  height: null,
  durationSeconds: null,
  hasAudio: null,
  sourceAssetId: null,
  previewUrl: null,
})

function recordsOf(world: World, upload: Upload): WorkAsset[] {
  const { id, derivedId, at } = upload
  if (world.clock() < at + PROCESSING_MS) return [sourceOf(upload, 'PROCESSING')]
  if (!isPicture(upload)) return [sourceOf(upload, 'FAILED')]
  const source = sourceOf(upload, 'READY')
  return [source, { ...source, id: derivedId, sourceAssetId: id, previewUrl: mediaUrl(FOLDER + derivedId) }]
}

/** Keeps the file of a form, and makes a picture of it that is ready a moment later. */
export async function keepPicture(world: World, owner: string, form: unknown): Promise<WorkAsset> {
  const file = form instanceof FormData ? form.get('file') : null
  if (!(file instanceof Blob)) throw new Refusal(400, 'INPUT_INVALID', 'The form has no file.')
  const upload: Upload = {
    id: randomUUID(),
    derivedId: randomUUID(),
    owner,
    name: file.name,
    type: file.type,
    bytes: Buffer.from(await file.arrayBuffer()),
    at: world.clock(),
  }
  uploads(world).set(upload.id, upload)
  return sourceOf(upload, 'UPLOADED')
}

export const picturesOf = (world: World, owner: string) =>
  [...uploads(world).values()].filter(one => one.owner === owner).flatMap(one => recordsOf(world, one))

/** The place below media/ of a picture of that owner; null takes the picture away. */
export function chosenPicture(world: World, owner: string, id: string | null): string | null {
  if (id === null) return null
  const found = picturesOf(world, owner).find(one => one.id === id)
  if (!found?.sourceAssetId) throw new Refusal(409, 'CONTENT_ASSET_NOT_READY', 'This picture cannot be used.')
  return FOLDER + id
}

/** What stands at an address below media/, if it was uploaded. */
export const uploadedFile = (world: World, file: string) =>
  [...uploads(world).values()].find(({ derivedId }) => file === FOLDER + derivedId) ?? null
