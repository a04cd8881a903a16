import { createHash, randomUUID } from 'node:crypto'
import { existsSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { open, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import type { AssetSummary } from '@/contract/submissions'
import type { WorkAsset } from '@/contract/workAssets'
import { HttpError } from '../http/httpError'
import type { World } from '../world/createWorld'
import { perWorld } from '../world/perWorld'
import { mediaUrl } from './reader'

const PROCESSING_MS = { IMAGE: 1000, SUBTITLE: 1000, VIDEO: 4000 }

const FILE_BYTES = 25 * 1_048_576
const FOLDER = 'uploads/'

const EXTENSIONS: Readonly<Record<string, string>> = {
  'image/png': '.png',
  'image/jpeg': '.jpg',
  'image/webp': '.webp',
  'video/mp4': '.mp4',
  'video/quicktime': '.mov',
  'text/vtt': '.vtt',
}

interface StoredUpload {
  id: string
  /** The channel, account, work or submission to which the file belongs. */
  owner: string
  kind: WorkAsset['kind']
  displayName: string
  extension: string
  checksum: string
  uploadedAt: number
  errorCode: string | null
  size: { width: number; height: number } | null
  durationSeconds: number | null
  /** Id of the cropped version of an uploaded picture. Works and channels refer to this id. */
  croppedId: string
}

const uploads = perWorld<StoredUpload[]>(() => [])

let folder: string | null = null

/**
 * Returns the path of an uploaded file. Uploads are stored on disk, because videos are large. They are
 * deleted when the service ends.
 */
export function uploadPath(name: string): string {
  if (folder === null) {
    const newFolder = mkdtempSync(path.join(tmpdir(), 'vorda-uploads-'))
    process.on('exit', () => rmSync(newFolder, { recursive: true, force: true }))
    folder = newFolder
  }
  if (!existsSync(folder)) mkdirSync(folder, { recursive: true })
  return path.join(folder, path.basename(name))
}

const kindOf = (type: string): WorkAsset['kind'] => {
  if (type.startsWith('video/')) return 'VIDEO'
  return type.startsWith('image/') ? 'IMAGE' : 'SUBTITLE'
}

/** Patterns for the first bytes of each file type. */
const FILE_SIGNATURES: Readonly<Record<string, RegExp>> = {
  '.png': /^\x89PNG/,
  '.jpg': /^\xff\xd8/,
  '.webp': /^RIFF[^]{4}WEBP/,
  '.mp4': /^[^]{4}ftyp/,
  '.mov': /^[^]{4}(?:ftyp|moov|mdat|wide|free)/,
  '.vtt': /^(?:\xef\xbb\xbf)?WEBVTT/,
}

function errorCodeOf(extension: string, start: Buffer): string | null {
  const signature = FILE_SIGNATURES[extension]
  if (!signature) return 'MEDIA_MIME_UNSUPPORTED'
  return signature.test(start.toString('latin1', 0, 16)) ? null : 'MEDIA_DECODE_FAILED'
}

/** Returns the width and height of a video, read from its first track that has a size. */
function videoSize(bytes: Buffer): StoredUpload['size'] {
  for (let at = bytes.indexOf('tkhd'); at >= 0; at = bytes.indexOf('tkhd', at + 4)) {
    const sizeOffset = at + 4 + (bytes[at + 4] === 1 ? 88 : 76)
    if (sizeOffset + 8 > bytes.length) return null
    const [width, height] = [bytes.readUInt16BE(sizeOffset), bytes.readUInt16BE(sizeOffset + 4)]
    if (width && height) return { width, height }
  }
  return null
}

/** Returns the duration of a video in seconds, read from the header of the file. */
function videoDuration(bytes: Buffer): number | null {
  const at = bytes.indexOf('mvhd')
  if (at < 0 || at + 36 > bytes.length) return null
  const is64Bit = bytes[at + 4] === 1
  const scale = bytes.readUInt32BE(at + (is64Bit ? 24 : 16))
  const ticks = is64Bit ? Number(bytes.readBigUInt64BE(at + 28)) : bytes.readUInt32BE(at + 20)
  return scale > 0 && ticks > 0 ? ticks / scale : null
}

const EDGE_BYTES = 4_194_304

/** Reads the start and the end of a file, where videos store their metadata. */
async function readEdges(file: string): Promise<Buffer> {
  const handle = await open(file)
  try {
    const { size } = await handle.stat()
    const start = await handle.read(Buffer.alloc(Math.min(size, EDGE_BYTES)), { position: 0 })
    const endLength = Math.min(size - start.buffer.length, EDGE_BYTES)
    const end = await handle.read(Buffer.alloc(endLength), { position: size - endLength })
    return Buffer.concat([start.buffer, end.buffer])
  } finally {
    await handle.close()
  }
}

interface NewUpload {
  id?: string
  owner: string
  displayName: string
  type: string
}

/**
 * Adds an uploaded file, which counts as processed after `PROCESSING_MS`. Pass null as `content` if the file
 * has already been written to `uploadPath(id + extension)`.
 */
export async function addUpload(
  world: World,
  upload: NewUpload,
  content: Uint8Array | null,
): Promise<StoredUpload> {
  const { owner, displayName, type, id = randomUUID() } = upload
  const extension = fileExtension(type)
  const file = uploadPath(id + extension)
  if (content) await writeFile(file, content)
  const edges = await readEdges(file)
  const storedUpload: StoredUpload = {
    id,
    owner,
    kind: kindOf(type),
    displayName,
    extension,
    /** Covers only the start and the end of a large file. */
    checksum: createHash('sha256').update(edges).digest('hex'),
    uploadedAt: world.clock(),
    errorCode: errorCodeOf(extension, edges),
    size: kindOf(type) === 'VIDEO' ? videoSize(edges) : null,
    durationSeconds: kindOf(type) === 'VIDEO' ? videoDuration(edges) : null,
    /** Used only if the file is a picture. */
    croppedId: randomUUID(),
  }
  uploads(world).push(storedUpload)
  return storedUpload
}

export const fileExtension = (type: string) => EXTENSIONS[type] ?? ''

/**
 * Stores the file that a form contains. `owner` names the channel, account, work or submission to which the
 * file belongs.
 */
export async function storeFormFile(world: World, owner: string, form: unknown) {
  const file = form instanceof FormData ? form.get('file') : null
  if (!(file instanceof Blob)) throw new HttpError(400, 'INPUT_INVALID', 'The form has no file.')
  if (file.size > FILE_BYTES) throw new HttpError(413, 'FILE_TOO_LARGE', 'The file is too large.')
  const content = new Uint8Array(await file.arrayBuffer())
  const upload = { owner, displayName: file.name, type: file.type }
  const { id, kind, displayName, checksum } = await addUpload(world, upload, content)
  return { id, kind, status: 'UPLOADED' as const, displayName, checksum }
}

function assetOf(world: World, upload: StoredUpload): WorkAsset {
  const { id, kind, displayName, errorCode, size, durationSeconds, uploadedAt, extension, croppedId } = upload
  const isProcessed = world.clock() >= uploadedAt + PROCESSING_MS[kind]
  const isReady = isProcessed && !errorCode
  const asset: WorkAsset = {
    id,
    kind,
    status: isReady ? 'READY' : isProcessed ? 'FAILED' : 'PROCESSING',
    displayName,
    errorCode: isProcessed ? errorCode : null,
    width: (isReady && size?.width) || null,
    height: (isReady && size?.height) || null,
    durationSeconds: isReady ? durationSeconds : null,
    hasAudio: null,
    sourceAssetId: null,
    previewUrl: isReady ? mediaUrl(FOLDER + id + extension) : null,
    ...(kind === 'VIDEO' && { previewSourceKind: 'DIRECT' }),
  }
  // Works and channels use the cropped version of a picture, which has its own id.
  return isReady && kind === 'IMAGE' ? { ...asset, id: croppedId, sourceAssetId: id } : asset
}

/** Returns the files of one owner in the order of upload, with the cropped versions of pictures. */
export const filesOf = (world: World, owner: string): WorkAsset[] =>
  uploads(world)
    .filter(upload => upload.owner === owner)
    .map(upload => assetOf(world, upload))

/** Like `filesOf`, for lists that show checksums. */
export const fileSummaries = (world: World, owner: string): AssetSummary[] =>
  uploads(world)
    .filter(upload => upload.owner === owner)
    .map(upload => {
      const { id, kind, status, displayName } = assetOf(world, upload)
      return { id, kind, status, displayName, checksum: upload.checksum }
    })

/**
 * Returns the path below media/ of an owner's picture, or null if `id` is null. Throws if the picture can't
 * be used.
 */
export function uploadedPicturePath(world: World, owner: string, id: string | null): string | null {
  if (id === null) return null
  const picture = uploads(world).find(upload => upload.owner === owner && upload.croppedId === id)
  if (!picture || assetOf(world, picture).status !== 'READY') {
    throw new HttpError(409, 'CONTENT_ASSET_NOT_READY', 'This picture cannot be used.')
  }
  return FOLDER + picture.id + picture.extension
}
