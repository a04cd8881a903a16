import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { phrase } from '../phrase'
import { MEDIA_FAILURE_TEXTS, LARGER_THAN_4K_NOTE, MEDIA_NOTES } from './mediaNoteTexts'

/** Upload limits of the service, in bytes, seconds and pixels. */
export type MediaLimits = Readonly<{
  maxBytes: number
  maxImageBytes: number
  maxDurationSeconds: number
  maxLongEdge: number
  maxShortEdge: number
  maxFps: number
}>

const GIGABYTE = 1_000_000_000
const MEGABYTE = 1_000_000
const BINARY_MEGABYTE = 1_048_576
const WIDE_ASPECT = 16 / 9

/** Limits are set in binary megabytes, so 104,857,600 bytes are shown as 100 MB. */
const limitText = (bytes: number) =>
  bytes >= GIGABYTE ? `${Math.floor(bytes / GIGABYTE)} GB` : `${Math.floor(bytes / BINARY_MEGABYTE)} MB`

const isSide = (pixels: number | null | undefined): pixels is number => Boolean(pixels && pixels >= 1)

/** Returns a note on a video that is too large or not in the usual wide shape, otherwise null. */
export function videoShapeNote(
  width: number | null | undefined,
  height: number | null | undefined,
  limits: Readonly<Pick<MediaLimits, 'maxLongEdge' | 'maxShortEdge'>>,
  locale: UiLocale = 'en',
): string | null {
  if (!isSide(width) || !isSide(height)) return null
  // The service's limits are the edges of a 4K picture.
  const isLargerThan4K =
    Math.max(width, height) > limits.maxLongEdge || Math.min(width, height) > limits.maxShortEdge
  if (isLargerThan4K) return phrase(LARGER_THAN_4K_NOTE, locale)
  if (height > width) return message(locale, 'videoShape.verticalNote')
  if (height === width) return message(locale, 'videoShape.squareNote')
  const isNearlyWide = Math.abs(width / height - WIDE_ASPECT) <= 0.05
  return isNearlyWide ? null : phrase(MEDIA_NOTES.unusualShape, locale)
}

type SizeLimits = Readonly<Pick<MediaLimits, 'maxBytes' | 'maxImageBytes'>>

export const uploadLimitSummary = (limits: SizeLimits, locale: UiLocale = 'en'): string =>
  phrase(MEDIA_NOTES.limits, locale, {
    video: limitText(limits.maxBytes),
    picture: limitText(limits.maxImageBytes),
  })

/** Returns a warning if a file is too large to upload, or null. `type` is a MIME type. */
export function uploadSizeProblem(
  file: Readonly<{ name: string; type: string; size: number }>,
  limits: SizeLimits,
  locale: UiLocale = 'en',
): string | null {
  const isVideo = file.type.startsWith('video/')
  const limit = isVideo ? limits.maxBytes : limits.maxImageBytes
  if (file.size <= limit) return null
  return phrase(isVideo ? MEDIA_NOTES.videoTooLarge : MEDIA_NOTES.pictureTooLarge, locale, {
    name: file.name,
    limit: limitText(limit),
    // Unlike limits in MB, file sizes are shown in decimal megabytes.
    size: `${(file.size / MEGABYTE).toFixed(1)} MB`,
  })
}

/**
 * Explains why a file cannot be used. If the error code is unknown, the text contains it, so that support can
 * look it up.
 */
export function mediaFailureNote(
  kind: string,
  code: string | null | undefined,
  limits: MediaLimits,
  locale: UiLocale = 'en',
): string {
  if (!code) return phrase(MEDIA_NOTES.failed, locale)
  const isVideo = kind === 'VIDEO'
  const texts = MEDIA_FAILURE_TEXTS.get(code)
  return phrase(texts?.[isVideo ? 'video' : 'picture'] ?? MEDIA_NOTES.failedWithCode, locale, {
    limit: limitText(isVideo ? limits.maxBytes : limits.maxImageBytes),
    minutes: limits.maxDurationSeconds / 60,
    maxFps: limits.maxFps,
    code,
  })
}
