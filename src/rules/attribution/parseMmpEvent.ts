import { MmpEventSchema, type MmpEvent } from '@/contract/measurement'
import { tryOr } from '../tryOr'

export const parseMmpEvent = (value: unknown): MmpEvent | null =>
  tryOr(() => MmpEventSchema.safeParse(value).data ?? null, null)

export const isMmpEvent = (value: unknown): boolean => parseMmpEvent(value) !== null
