import { VIDEO_UPLOAD_LIMITS } from '@/contract/uploads'

export const VIDEO_PICKER_TYPES = VIDEO_UPLOAD_LIMITS.mimes

export const videoSizeAllowed = (size: number) =>
  Number.isInteger(size) && size > 0 && size <= VIDEO_UPLOAD_LIMITS.maxBytes

/** Returns a video's MIME type by its file extension, or null for other files. */
export function videoUploadMime(fileName: string): (typeof VIDEO_PICKER_TYPES)[number] | null {
  if (/\.mp4$/i.test(fileName)) return 'video/mp4'
  return /\.mov$/i.test(fileName) ? 'video/quicktime' : null
}
