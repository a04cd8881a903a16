import type { ProgressSyncInput } from '@/contract/viewing'
import type { Playback } from '@/contract/works'
import { parsedList } from '@/rules/parsedJson'

/** Age from which unsent positions are deleted. */
export const PROGRESS_RETENTION_MS = 604_800_000

export const MAX_PROGRESS_SECONDS = 86_400
const MAX_REVISION = 2_147_483_647

/** A position that is sent to the service. It keeps its `writeId` when it is sent again. */
export type ProgressWrite = Pick<ProgressSyncInput, 'seconds' | 'baseRevision' | 'writeId' | 'mediaVersionId'>

/** A position in the journal, which keeps it until the service has stored it. */
export interface ProgressRecord extends ProgressWrite {
  v: 1
  /** Result of `progressScope`. */
  scope: string
  at: number
  /** An earlier write that the service had not acknowledged when this record was made. */
  previous?: ProgressWrite
  /** Set by the journal: the newest record has the highest number. */
  order?: number
}

type Unchecked<Type> = Partial<Record<keyof Type, unknown>>

const UUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

const isWhole = (value: unknown, max = Number.MAX_SAFE_INTEGER) =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0 && value <= max

const isWrite = ({ seconds, baseRevision, writeId, mediaVersionId }: Unchecked<ProgressWrite>) =>
  isWhole(seconds, MAX_PROGRESS_SECONDS) &&
  isWhole(baseRevision) &&
  typeof writeId === 'string' &&
  UUID.test(writeId) &&
  typeof mediaVersionId === 'string'

/** Returns true for a valid record of any scope that is neither too old nor dated in the future. */
export function isProgressRecord(value: unknown, now: number): value is ProgressRecord {
  if (!isObject(value) || !isWrite(value)) return false
  const { v, scope, baseRevision, mediaVersionId, at, previous, order }: Unchecked<ProgressRecord> = value
  return (
    v === 1 &&
    typeof scope === 'string' &&
    isWhole(baseRevision, MAX_REVISION) &&
    (order === undefined || isWhole(order)) &&
    (previous === undefined ||
      (isObject(previous) && isWrite(previous) && hasVersion(previous, mediaVersionId))) &&
    typeof at === 'number' &&
    at <= now &&
    now - at <= PROGRESS_RETENTION_MS
  )
}

const hasVersion = (write: Unchecked<ProgressWrite>, version: unknown) => write.mediaVersionId === version

export const validProgressRecord = (record: unknown, scope: string, now: number): record is ProgressRecord =>
  isProgressRecord(record, now) && record.scope === scope

/**
 * Returns the key under which a position is stored. Each server, viewer, episode and version of the video has
 * a key of its own.
 */
export const progressScope = (
  environment: string,
  userId: string,
  { episodeId, mediaVersionId }: Pick<Playback, 'episodeId' | 'mediaVersionId'>,
) => JSON.stringify([environment, userId, episodeId, mediaVersionId])

/**
 * Returns environment, viewer, episode and media version of a scope, or an empty list when the scope is
 * invalid.
 */
export function progressScopeParts(scope: string): readonly unknown[] {
  const parts = parsedList(scope)
  return parts.length === 4 ? parts : []
}
