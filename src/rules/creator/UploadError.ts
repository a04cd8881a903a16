/** A file that cannot be uploaded. Its message is the sentence for the screen, in the viewer's language. */
export class UploadError extends Error {
  override readonly name = 'UploadError'
}
