import { MmpEventSchema, type MmpEvent } from '@/contract/measurement'
import { answerOr } from '../answerOr'

/** A value that cannot even be read is no event. */
export const parseMmpEvent = (value: unknown): MmpEvent | null =>
  answerOr(() => MmpEventSchema.safeParse(value).data ?? null, null)

export const isMmpEvent = (value: unknown): boolean => parseMmpEvent(value) !== null
