import { z } from 'zod'
import { lazySchema } from '../lazySchema'

// The forms of ids, times and numbers that the records of the production studio share.

/** For a rule that reads a value only once its form, or the forms of all its fields, hold. */
export const whenWellFormed = { when: ({ issues }: { issues: readonly unknown[] }) => issues.length === 0 }

export const areDistinct = (values: readonly unknown[]) => new Set(values).size === values.length

/** For texts that may hold no control character. */
export const PRINTABLE = /^[\u0020-\u007e\u0080-\uffff]*$/

export const StudioIdSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.:-]{0,127}$/))

const UUID = /^[\da-f]{8}-[\da-f]{4}-[1-8][\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/

export const StudioUuidSchema = lazySchema(() => z.string().regex(UUID))

/** The same ids where a caller may write them in capitals. */
export const StudioAnyCaseUuidSchema = lazySchema(() => z.string().regex(new RegExp(UUID, 'i')))

export const StudioCursorSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.~:-]{0,511}$/))

export const StudioTimestampSchema = lazySchema(() => z.iso.datetime({ offset: true }))

const DECIMAL_INTEGER = /^(?:0|[1-9]\d{0,19})$/

/** Byte sizes and positions in milliseconds, as text so that no digit is lost. */
export const StudioDecimalIntegerSchema = lazySchema(() => z.string().regex(DECIMAL_INTEGER))

/** Part of a video. */
export const millisecondRange = {
  inMilliseconds: StudioDecimalIntegerSchema,
  outMilliseconds: StudioDecimalIntegerSchema,
}

/** False for malformed positions too. */
export const isNonemptyRange = (range: { inMilliseconds: string; outMilliseconds: string }) =>
  DECIMAL_INTEGER.test(range.inMilliseconds) &&
  DECIMAL_INTEGER.test(range.outMilliseconds) &&
  BigInt(range.outMilliseconds) > BigInt(range.inMilliseconds)

/** A whole number above 0, as text. */
export const digitsUpTo = (max: number, error?: string) =>
  z
    .string()
    .regex(/^[1-9]\d*$/)
    .refine(digits => Number(digits) <= max, { error })

const DAY_MILLISECONDS = 86_400_000n

export const StudioMediaDurationSchema = lazySchema(() =>
  StudioDecimalIntegerSchema.refine(duration => BigInt(duration) <= DAY_MILLISECONDS, {
    error: 'Media duration exceeds 24 hours.',
    ...whenWellFormed,
  }),
)

/** "29.97" or "30000/1001"; a text that is no rate gives NaN. */
export function frameRateValue(text: string): number {
  const [frames, seconds = '1'] = text.split('/')
  return Number(frames) / Number(seconds)
}

export const StudioFrameRateSchema = lazySchema(() =>
  z
    .string()
    .max(32)
    .regex(/^[1-9]\d*(?:\.\d{1,6}|\/[1-9]\d*)?$/)
    .refine(text => frameRateValue(text) > 0 && frameRateValue(text) <= 240, {
      error: 'Frame rate must be positive and at most 240.',
    }),
)

export const StudioLeaseTokenSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.~:-]{15,511}$/))

export const StudioIdempotencyKeySchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.:-]{7,127}$/))

/** Prompts, instructions and descriptions. */
export const StudioLongTextSchema = lazySchema(() => z.string().max(20_000))

export const emailAddress = () => z.string().trim().pipe(z.email().max(320))

export const StudioSha256Schema = lazySchema(() => z.string().regex(/^sha256:[\da-f]{64}$/))
