/**
 * Thrown when a file can't be uploaded, or when its upload fails, is paused or is cancelled. Its message is
 * shown to the viewer, in their language.
 */
export class UploadError extends Error {
  override readonly name = 'UploadError'
}
