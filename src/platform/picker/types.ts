export interface PickedFile {
  /** Names the file on this device. On a phone it is a copy, which the system may clear away. */
  uri: string
  name: string
  /** In bytes; null where the device does not tell. */
  size: number | null
  /** Null where the device does not know it. */
  type: string | null
}

/** Lets the person hand files to the app, and reads them however large they are. */
export interface Picker {
  /**
   * One file of the given types, such as "image/*"; null when none was chosen. What `check` throws refuses the file
   * before it is copied.
   */
  pick(types: readonly string[], check?: (file: PickedFile) => void): Promise<PickedFile | null>
  /** In bytes; null when the file is gone. */
  size(uri: string): Promise<number | null>
  /** Tells contents apart on this device alone. Made beside the script thread; null when the file can't be read. */
  digest(uri: string): Promise<string | null>
  /** A part of the file, shorter than asked for when the file ends before. */
  read(uri: string, start: number, length: number): Promise<Uint8Array<ArrayBuffer>>
  /** Adds the whole file to a form. Its bytes are read when the form is sent. */
  addTo(form: FormData, field: string, file: Pick<PickedFile, 'uri' | 'name'>, type: string): void
  /** Gives back the room that the copy of a file takes. */
  discard(uri: string): void
}
