/** Saves text files in a folder outside the app. */
export interface TextFiles {
  /** Returns the folder that the viewer chooses, or null when the viewer chooses none. */
  chooseFolder(): Promise<string | null>
  /** Creates an empty file and returns its address. */
  create(folder: string, name: string, mime: string): Promise<string>
  write(file: string, text: string): Promise<void>
  remove(file: string): Promise<void>
}
