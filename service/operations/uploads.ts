import { randomUUID } from 'node:crypto'
import { writeFileSync } from 'node:fs'
import type { OperationId } from '@/contract/endpoints'
import { videoPartBytes, type UploadSession } from '@/contract/uploads'
import { notFound, HttpError } from '../http/httpError'
import { findStudioWork } from '../records/studioWorks'
import { channelsOf, roleIn } from '../records/team'
import { addUpload, fileExtension, filesOf, storeFormFile, uploadPath } from '../records/uploads'
import { filesForWork, uploadOwnerKey } from '../records/workFiles'
import { createPartUploadUrl } from '../partUploads'
import type { Account } from '../world/createWorld'
import { runOnce } from '../world/runOnce'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

type UploadCall = Pick<OperationCall<OperationId>, 'account' | 'params' | 'world'>

/**
 * Returns the key under which a work's files are stored. Throws unless the person may edit the work. For a
 * work that doesn't exist yet, any creator may upload files.
 */
function requireUploadOwner(call: UploadCall, id: string): string {
  const work = findStudioWork(call.world, id)
  const account = signedIn(call)
  const role = work && roleIn(account, { id: work.channelId })
  const mayUpload = work ? role === 'OWNER' || role === 'EDITOR' : channelsOf(call, account).length > 0
  if (!mayUpload) throw new HttpError(403, 'FORBIDDEN', 'Only creators upload films.')
  return uploadOwnerKey(id)
}

interface Session extends UploadSession {
  displayName: string
  mime: string
  size: number
}

const sessions = perAccount<Map<string, Session>>(() => new Map())

function requireSession(call: UploadCall): Session {
  const session = sessions(signedIn(call)).get(pathParam(call, 'id'))
  if (!session) throw notFound()
  return session
}

const filePathOf = ({ id, mime }: Pick<Session, 'id' | 'mime'>) => uploadPath(id + fileExtension(mime))

/** Updates an upload session with the state of its video's processing. */
function refreshSession(call: UploadCall, session: Session): Session {
  const asset = filesOf(call.world, uploadOwnerKey(session.workId)).find(({ id }) => id === session.assetId)
  if (asset?.status === 'READY') session.status = 'READY'
  if (asset?.status === 'FAILED') Object.assign(session, { status: 'FAILED', errorCode: asset.errorCode })
  return session
}

function openSession(
  account: Account,
  workId: string,
  input: { displayName: string; mime: string; size: number },
) {
  const session: Session = {
    ...input,
    id: randomUUID(),
    workId,
    status: 'UPLOADING',
    partSize: videoPartBytes(input.size),
    parts: [],
    assetId: null,
    errorCode: null,
  }
  // `receiveUploadPart` writes the parts into this file, which must exist.
  writeFileSync(filePathOf(session), '')
  sessions(account).set(session.id, session)
  return session
}

function requireUploading(session: Session): Session {
  if (session.status !== 'UPLOADING') throw new HttpError(409, 'UPLOAD_CLOSED', 'This upload has ended.')
  return session
}

export const uploadHandlers: Handlers = {
  workAssets: call => {
    requireUploadOwner(call, pathParam(call, 'id'))
    return filesForWork(call.world, pathParam(call, 'id')).map(({ asset }) => asset)
  },
  uploadWorkAsset: call =>
    storeFormFile(call.world, requireUploadOwner(call, pathParam(call, 'id')), call.body),

  initializeUpload: call => {
    const account = signedIn(call)
    const workId = pathParam(call, 'workId')
    requireUploadOwner(call, workId)
    return runOnce(account, { ...call.body, workId }, () => openSession(account, workId, call.body))
  },
  uploadSession: call => refreshSession(call, requireSession(call)),
  signUploadParts: call => {
    const session = requireUploading(requireSession(call))
    const { partSize, size } = session
    return call.body.partNumbers.map(partNumber => {
      const start = (partNumber - 1) * partSize
      if (start >= size) throw new HttpError(400, 'INPUT_INVALID', 'The file has no such part.')
      const url = createPartUploadUrl(call.origin ?? '', call.world.clock(), {
        file: filePathOf(session),
        start,
        length: Math.min(partSize, size - start),
        onStored: etag => {
          session.parts = [
            ...session.parts.filter(part => part.partNumber !== partNumber),
            { partNumber, etag },
          ]
        },
      })
      return { partNumber, url }
    })
  },
  completeUpload: async call => {
    const session = requireUploading(requireSession(call))
    const omitsPart = session.parts.some(
      ({ partNumber, etag }) =>
        !call.body.parts.some(part => part.partNumber === partNumber && part.etag === etag),
    )
    if (omitsPart || session.parts.length !== Math.ceil(session.size / session.partSize)) {
      throw new HttpError(409, 'UPLOAD_INCOMPLETE', 'Parts of the file are missing.')
    }
    const { workId, displayName, mime, id } = session
    session.status = 'PROCESSING'
    await addUpload(call.world, { id, owner: uploadOwnerKey(workId), displayName, type: mime }, null)
    session.assetId = id
    return session
  },
  abortUpload: call => {
    const session = requireSession(call)
    if (session.status === 'UPLOADING') session.status = 'ABORTED'
    return session
  },
}
