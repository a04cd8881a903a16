import { MmpEventSchema, type MmpEvent } from '@/contract/measurement'
import { tryOr } from '../tryOr'

/** Returns null for an invalid event, even when reading the value throws. */
export const parseMmpEvent = (value: unknown): MmpEvent | null =>
  tryOr(() => MmpEventSchema.safeParse(value).data ?? null, null)

export const isMmpEvent = (value: unknown): boolean => parseMmpEvent(value) !== null
