import { z } from 'zod'
import { lazySchema } from '../lazySchema'

// Formats of ids, times and numbers that the schemas of the production studio share.

/** Options for `refine` that run a rule only if all earlier checks of the value passed. */
export const whenWellFormed = { when: ({ issues }: { issues: readonly unknown[] }) => issues.length === 0 }

export const areDistinct = (values: readonly unknown[]) => new Set(values).size === values.length

/** Matches text without control characters. */
export const PRINTABLE_PATTERN = /^[\u0020-\u007e\u0080-\uffff]*$/

export const StudioIdSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.:-]{0,127}$/))

const UUID = /^[\da-f]{8}-[\da-f]{4}-[1-8][\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/

export const StudioUuidSchema = lazySchema(() => z.string().regex(UUID))

export const StudioAnyCaseUuidSchema = lazySchema(() => z.string().regex(new RegExp(UUID, 'i')))

export const StudioCursorSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.~:-]{0,511}$/))

export const StudioTimestampSchema = lazySchema(() => z.iso.datetime({ offset: true }))

const DECIMAL_INTEGER_PATTERN = /^(?:0|[1-9]\d{0,19})$/

/** Byte sizes and milliseconds, as text so that large numbers keep all digits. */
export const StudioDecimalIntegerSchema = lazySchema(() => z.string().regex(DECIMAL_INTEGER_PATTERN))

/** Start and end of a part of a video. */
export const millisecondRange = {
  inMilliseconds: StudioDecimalIntegerSchema,
  outMilliseconds: StudioDecimalIntegerSchema,
}

/** True when the end is after the start. False for malformed positions. */
export const isNonemptyRange = (range: { inMilliseconds: string; outMilliseconds: string }) =>
  DECIMAL_INTEGER_PATTERN.test(range.inMilliseconds) &&
  DECIMAL_INTEGER_PATTERN.test(range.outMilliseconds) &&
  BigInt(range.outMilliseconds) > BigInt(range.inMilliseconds)

/** A whole number from 1 to `max`, as text. */
export const integerTextUpTo = (max: number, error?: string) =>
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

/** Converts a frame rate such as "29.97" or "30000/1001" to a number. Returns NaN for other text. */
export function frameRateAsNumber(text: string): number {
  const [frames, seconds = '1'] = text.split('/')
  return Number(frames) / Number(seconds)
}

export const StudioFrameRateSchema = lazySchema(() =>
  z
    .string()
    .max(32)
    .regex(/^[1-9]\d*(?:\.\d{1,6}|\/[1-9]\d*)?$/)
    .refine(text => frameRateAsNumber(text) > 0 && frameRateAsNumber(text) <= 240, {
      error: 'Frame rate must be positive and at most 240.',
    }),
)

export const StudioLeaseTokenSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.~:-]{15,511}$/))

export const StudioIdempotencyKeySchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.:-]{7,127}$/))

/** Prompts, instructions and descriptions. */
export const StudioLongTextSchema = lazySchema(() => z.string().max(20_000))

export const emailAddressSchema = () => z.string().trim().pipe(z.email().max(320))

export const StudioSha256Schema = lazySchema(() => z.string().regex(/^sha256:[\da-f]{64}$/))
