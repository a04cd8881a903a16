/** Texts that the person keeps outside the app. */
export interface TextFiles {
  /** Asks for a folder; null when the person gives none. */
  chooseFolder(): Promise<string | null>
  /** Makes an empty file, and gives its address. */
  create(folder: string, name: string, mime: string): Promise<string>
  write(file: string, text: string): Promise<void>
  remove(file: string): Promise<void>
}
