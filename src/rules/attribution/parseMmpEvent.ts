import { MmpEventSchema, type MmpEvent } from '@/contract/measurement'

export function parseMmpEvent(value: unknown): MmpEvent | null {
  try {
    return MmpEventSchema.safeParse(value).data ?? null
  } catch {
    return null // a value that cannot even be read is no event
  }
}

export const isMmpEvent = (value: unknown): boolean => parseMmpEvent(value) !== null
