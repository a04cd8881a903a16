export interface PickedFile {
  /** Address of the file on this device. On a phone, this is a copy, which the system may delete. */
  uri: string
  name: string
  /** In bytes. Null when unknown. */
  size: number | null
  /** MIME type. Null when unknown. */
  type: string | null
}

/** Lets the viewer choose files, and reads files of any size in parts. */
export interface FilePicker {
  /**
   * Returns the chosen file, or null when the viewer chose none. `types` are MIME types such as "image/*".
   * `check` can refuse the file by throwing, before the file is copied.
   */
  pick(types: readonly string[], check?: (file: PickedFile) => void): Promise<PickedFile | null>
  /** In bytes. Null when the file no longer exists. */
  size(uri: string): Promise<number | null>
  /**
   * Returns a hash for comparing files on this device, without blocking the JavaScript thread. Null when the
   * file can't be read.
   */
  digest(uri: string): Promise<string | null>
  /** Returns `length` bytes of the file, or fewer at its end. */
  read(uri: string, start: number, length: number): Promise<Uint8Array<ArrayBuffer>>
  /** Adds the whole file to a form. Its bytes are read when the form is sent. */
  appendToForm(form: FormData, field: string, file: Pick<PickedFile, 'uri' | 'name'>, type: string): void
  deleteCopy(uri: string): void
}
