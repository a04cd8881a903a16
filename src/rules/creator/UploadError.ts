/** Thrown for a file that can't be uploaded. Its message is shown to the viewer, in their language. */
export class UploadError extends Error {
  override readonly name = 'UploadError'
}
