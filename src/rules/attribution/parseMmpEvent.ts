import { MmpEventSchema, type MmpEvent } from '@/contract/measurement'
import { tryOr } from '../tryOr'

/** Returns the event, or null if it is invalid or reading it throws. */
export const parseMmpEvent = (value: unknown): MmpEvent | null =>
  tryOr(() => MmpEventSchema.safeParse(value).data ?? null, null)

export const isMmpEvent = (value: unknown): boolean => parseMmpEvent(value) !== null
