/*
 * Defines the data of the courses: what users see, how far they have watched, what staff send when
 * they edit, and the test-mode payment for a course. The course fields are written once and reused
 * for the user and staff shapes. The staff shapes grow step by step, from the input to the update
 * with a revision and then to the stored course with an id. The objects are strict, so a key that
 * a schema doesn't list makes the parse fail.
 */
import { z } from 'zod'
import { PaymentKeySchema } from '../cardPayments'
import { lazySchema } from '../lazySchema'

/**
 * Limits both the length of a lesson and the position saved in it.
 */
const DAY_SECONDS = 86_400

/**
 * The text is trimmed before its length is checked, so a title of spaces becomes empty and is
 * refused.
 */
const title = () => z.string().trim().min(1).max(180)
const lessonSeconds = () => z.int().min(1).max(DAY_SECONDS)

/**
 * A change here reaches the course that users see as well as the staff's input, update and stored
 * course.
 */
const courseFields = lazySchema(() =>
  z.strictObject({
    title: title(),
    description: z.string().trim().max(6000),
    instructor: z.string().trim().min(1).max(100),
    category: z.string().trim().min(1).max(80),
    coverUrl: z
      .string()
      .max(2048)
      .regex(/^\/landing\/media\/[\w-]+\.(?:jpg|jpeg|webp|png)$/i)
      // The pattern above ignores case, but only the extension may have capitals.
      .startsWith('/landing/media/')
      .nullable(),
    priceKrw: z.int().min(0).max(100_000_000),
  }),
)

// Courses as users see them

export const AcademyLessonSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    title: title(),
    durationSeconds: lessonSeconds(),
    /** True when the lesson can be watched before the course is bought. */
    preview: z.boolean(),
  }),
)
export type AcademyLesson = z.infer<typeof AcademyLessonSchema>

/**
 * Spreading the shape copies the fields but not the strictness, so strictObject is needed here
 * again. Unlike the staff's input, this list of lessons has no upper limit.
 */
export const AcademyCourseSchema = lazySchema(() =>
  z.strictObject({ id: z.guid(), ...courseFields.shape, lessons: z.array(AcademyLessonSchema) }),
)
export type AcademyCourse = z.infer<typeof AcademyCourseSchema>

/**
 * The position is checked against a whole day and not against the length of the lesson, which this
 * input doesn't contain.
 */
export const AcademyProgressInputSchema = lazySchema(() =>
  z.strictObject({ positionSeconds: z.int().min(0).max(DAY_SECONDS), completed: z.boolean() }),
)
export type AcademyProgressInput = z.infer<typeof AcademyProgressInputSchema>

export const AcademyProgressSchema = lazySchema(() =>
  AcademyProgressInputSchema.extend({ lessonId: z.guid() }),
)
export type AcademyProgress = z.infer<typeof AcademyProgressSchema>

export const AcademyLibraryItemSchema = lazySchema(() =>
  z.strictObject({ course: AcademyCourseSchema, progress: z.array(AcademyProgressSchema) }),
)
export type AcademyLibraryItem = z.infer<typeof AcademyLibraryItemSchema>

/**
 * The expiry time must name its time zone, as "Z" or an offset such as "+09:00". A local time
 * without one is refused.
 */
export const AcademyPlaybackSchema = lazySchema(() =>
  z.strictObject({ url: z.url(), expiresAt: z.iso.datetime({ offset: true }) }),
)
export type AcademyPlayback = z.infer<typeof AcademyPlaybackSchema>

// Courses as staff edit them

/** A lesson without an `id` is new. */
export const AcademyLessonInputSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid().optional(),
    title: title(),
    durationSeconds: lessonSeconds(),
    published: z.boolean(),
    assetId: z.guid().nullable(),
  }),
)
export type AcademyLessonInput = z.infer<typeof AcademyLessonInputSchema>

/**
 * Lessons are sent together with their course, at most 100 of them. An empty list is valid.
 */
export const AcademyCourseInputSchema = lazySchema(() =>
  courseFields.extend({ published: z.boolean(), lessons: z.array(AcademyLessonInputSchema).max(100) }),
)
export type AcademyCourseInput = z.infer<typeof AcademyCourseInputSchema>

export const AcademyCourseUpdateSchema = lazySchema(() =>
  AcademyCourseInputSchema.extend({
    /** The revision of the course that was loaded for editing. */
    revision: z.int().min(1).max(2_147_483_647),
  }),
)
export type AcademyCourseUpdate = z.infer<typeof AcademyCourseUpdateSchema>

/**
 * Has the fields of an update and the id, so a rule added to the input or the update also applies
 * when a stored course is parsed.
 */
export const AcademyAdminCourseSchema = lazySchema(() => AcademyCourseUpdateSchema.extend({ id: z.guid() }))
export type AcademyAdminCourse = z.infer<typeof AcademyAdminCourseSchema>

/**
 * These are the same schema objects under a second name, not copies.
 */
export {
  AcademyCourseInputSchema as academyCourseInputSchema,
  AcademyCourseUpdateSchema as academyCourseUpdateSchema,
  AcademyProgressInputSchema as academyProgressInputSchema,
}

export const AcademyPaymentConfigSchema = lazySchema(() =>
  z.strictObject({ clientKey: z.string(), customerKey: z.string(), mode: z.literal('TEST') }),
)
export type AcademyPaymentConfig = z.infer<typeof AcademyPaymentConfigSchema>

export const AcademyPaymentCreateInputSchema = lazySchema(() =>
  z.strictObject({
    courseId: z.guid(),
    /** A retry with the same id returns the same order. */
    requestId: z.guid(),
  }),
)
export type AcademyPaymentCreateInput = z.infer<typeof AcademyPaymentCreateInputSchema>

/**
 * The amount is at least 1, although a course may have a price of 0, so a free course can't be
 * expressed as an order.
 */
export const AcademyPaymentOrderSchema = lazySchema(() =>
  z.strictObject({
    orderId: z.guid(),
    courseId: z.guid(),
    orderName: z.string(),
    amount: z.int().min(1),
    currency: z.literal('KRW'),
    mode: z.literal('TEST'),
    status: z.enum(['PENDING', 'CONFIRMING', 'PAID', 'FAILED', 'REVOKED']),
  }),
)
export type AcademyPaymentOrder = z.infer<typeof AcademyPaymentOrderSchema>

/**
 * Holds neither the order nor the course, and being strict it refuses them if they are sent along.
 */
export const AcademyPaymentConfirmInputSchema = lazySchema(() =>
  z.strictObject({ paymentKey: PaymentKeySchema, amount: z.int().min(1) }),
)
export type AcademyPaymentConfirmInput = z.infer<typeof AcademyPaymentConfirmInputSchema>
